/*
 * Stores artifacts with their levels and finds them by id; a pointer from GetArtifactData lasts
 * only until the list changes.
 */
#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

struct ZO_ArtifactData {
    int id = 0;
    int level = 1;
    FIELDS(id, level)
};

// The section "ArtifactInventory"; only the service writes it.
struct ZO_ArtifactInventory {
    uint64_t ver = 0;
    std::vector<ZO_ArtifactData> artifacts;
    FIELDS(ver, artifacts)

    ZO_ArtifactData* GetArtifactData(int id) { return FindFirst(artifacts, &ZO_ArtifactData::id, id); }
    const ZO_ArtifactData* GetArtifactData(int id) const { return FindFirst(artifacts, &ZO_ArtifactData::id, id); }
    // Level 0 means that the artifact is not owned, as a new entry starts at 1.
    int GetArtifactLevel(int id) const {
        const ZO_ArtifactData* artifact = GetArtifactData(id);
        return artifact ? artifact->level : 0;
    }
};
