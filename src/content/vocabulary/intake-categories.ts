import type { IntakeOrder } from './element-vocabulary';

/** The folders that the app makes for what comes in, with their stored titles. Screens show translated ones. */
export const INTAKE_CATEGORIES: Readonly<Record<IntakeOrder, { title: string; icon: string }>> = {
  documents: { title: 'Documents', icon: 'document' },
  media: { title: 'Media', icon: 'image' },
  sources: { title: 'Sources', icon: 'knowledge' },
  social: { title: 'Social', icon: 'social' },
};
