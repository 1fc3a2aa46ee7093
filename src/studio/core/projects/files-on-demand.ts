import type { createProjectFiles, ProjectFiles } from './project-files';

export const loadProjectFiles = () => import('./project-files');

/** `createProjectFiles`, whose code loads when a file is first written or read. */
export function filesOnDemand(...owners: Parameters<typeof createProjectFiles>): ProjectFiles {
  const [store] = owners;
  const load = () => store.whileBusy(async () => (await loadProjectFiles()).createProjectFiles(...owners));
  return {
    exportWorld: async () => (await load()).exportWorld(),
    exportBoard: async () => (await load()).exportBoard(),
    exportProject: async () => (await load()).exportProject(),
    importProjectFile: async (file) => (await load()).importProjectFile(file),
    shareProject: async () => (await load()).shareProject(),
    shareProfile: async () => (await load()).shareProfile(),
  };
}
