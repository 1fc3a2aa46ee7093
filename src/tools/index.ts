import { lazyScreen } from '../ui/lazy-screen';

export type { LegalRelationMapProps } from './legal/relation-map';
export type { ProgramsScreenProps } from './programs/programs-screen';

export const ProgramsScreen = lazyScreen(() =>
  import('./programs/programs-screen').then((room) => room.ProgramsScreen),
);

export const LegalRelationMap = lazyScreen(() => import('./legal/relation-map').then((room) => room.LegalRelationMap));
