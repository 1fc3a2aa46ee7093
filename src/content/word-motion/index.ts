import { MOTION_FAMILIES } from './families';
import { MOTION_PROFILES } from './profiles';
import type { WordMotionTable } from './word-motion';

export const WORD_MOTION_TABLE: WordMotionTable = {
  version: '1.0',
  notice:
    'Semantische Designvorschläge; keine lexikalisch validierte Vollabdeckung. Nicht erkannte Wörter erhalten Fallback.',
  profiles: MOTION_PROFILES,
  words: MOTION_FAMILIES.flatMap(({ name, profile, words }) =>
    Object.entries(words).map(([word, instruction]) => ({
      word,
      family: name,
      primaryProfile: profile,
      instruction,
      confidence: 'suggested' as const,
    })),
  ),
};
