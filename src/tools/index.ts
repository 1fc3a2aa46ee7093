import { lazyScreen } from '../ui/lazy-screen';

export type { LegalRelationMapProps } from './legal/relation-map';
export type { ProgramsScreenProps } from './programs/programs-screen';

export const ProgramsScreen = lazyScreen(() =>
  import('./programs/programs-screen').then((room) => room.ProgramsScreen),
);

export const LegalRelationMap = lazyScreen(() => import('./legal/relation-map').then((room) => room.LegalRelationMap));

export type { PublicToolProps } from './public-tool/public-tool';
export type { KeptResult } from './public-tool/tool-project';
export const PublicTool = lazyScreen(() => import('./public-tool/public-tool').then((room) => room.PublicTool));

export type { WorkPassCardProps } from './work-pass/work-pass-card';
export const WorkPassCard = lazyScreen(() => import('./work-pass/work-pass-card').then((room) => room.WorkPassCard));
