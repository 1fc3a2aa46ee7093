import { lazyScreen } from '../ui/lazy-screen';

export const ProgramsScreen = lazyScreen(() =>
  import('./programs/programs-screen').then((module) => module.ProgramsScreen),
);

export const LegalRelationMap = lazyScreen(() =>
  import('./legal/relation-map').then((module) => module.LegalRelationMap),
);

export { keepNote, keepResult } from './public-tool/keep-result';
export type { PublicToolProps } from './public-tool/public-tool';
export type { KeptResult } from './public-tool/tool-project';
export const PublicTool = lazyScreen(() => import('./public-tool/public-tool').then((module) => module.PublicTool));

export const CollectedTool = lazyScreen(() =>
  import('./public-tool/collected-tool').then((module) => module.CollectedTool),
);

export const CollectedPass = lazyScreen(() =>
  import('./work-pass/collected-pass').then((module) => module.CollectedPass),
);
