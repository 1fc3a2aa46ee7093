import { DAILY_LIFE_WEBSITES } from './daily-life';
import { KNOWLEDGE_WEBSITES } from './knowledge';
import { PUBLIC_WEBSITES } from './public';
import { SOCIETY_WEBSITES } from './society';
import type { Website } from './website';

/** All web sites of the public catalogue, curated ones first. */
export const WEBSITES: readonly Website[] = [
  ...KNOWLEDGE_WEBSITES,
  ...SOCIETY_WEBSITES,
  ...DAILY_LIFE_WEBSITES,
  ...PUBLIC_WEBSITES,
];
