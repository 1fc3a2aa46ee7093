import type { ItemKind } from '../../content/texts/kinds/media-kind-labels';

/** These are the same in every language. */
export const SCOPED_LABELS = {
  add: 'Add',
  favorites: 'Favorites',
  openInTable: 'Open in Order Table',
  removeFromOrder: 'Remove from this order',
  fileInOrder: 'File in order',
  order: 'Order',
  orders: 'Orders',
  website: 'Website',
  table: 'Order Table',
  elements: 'Elements',
} as const;

export const SCOPED_KIND_LABELS: Readonly<Partial<Record<ItemKind, string>>> = {
  text: 'Notes',
  task: 'Tasks',
  link: 'Websites',
  event: 'Events',
  reminder: 'Reminders',
  document: 'Documents',
  collection: 'Packages',
  image: 'Images',
  concept: 'Concepts',
  video: 'Videos',
  tool: 'Tools',
  audio: 'Audio',
  data: 'Data',
  measurement: 'Measurements',
  transaction: 'Transactions',
};
