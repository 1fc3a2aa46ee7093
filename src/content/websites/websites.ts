import { DAILY_LIFE_WEBSITES } from './daily-life';
import { KNOWLEDGE_WEBSITES } from './knowledge';
import { PUBLIC_WEBSITES } from './public';
import { SOCIETY_WEBSITES } from './society';
import type { Website } from './website';

/** Every web site of the public catalogue, in its order: the curated ones come first. */
export const WEBSITES: readonly Website[] = [
  ...KNOWLEDGE_WEBSITES,
  ...SOCIETY_WEBSITES,
  ...DAILY_LIFE_WEBSITES,
  ...PUBLIC_WEBSITES,
];
