/** How the signs of words could move: a design brief for animators. All its texts are German. */
export interface WordMotionTable {
  version: string;
  notice: string;
  profiles: readonly MotionProfile[];
  /** In blocks, one for each family. */
  words: readonly MotionWord[];
}

/**
 * A short, calm motion of a sign within its tile. It runs once and ends at rest, changes nothing that is stored, and
 * leaves the tile only along stored connections.
 */
export interface MotionProfile {
  /** "P01" to "P30" */
  id: string;
  name: string;
  mechanism: string;
  instruction: string;
  /** Three nouns that the motion suits. In `words` they may well have another profile. */
  examples: string;
}

export interface MotionWord {
  word: string;
  family: string;
  /** The id of a profile. */
  primaryProfile: string;
  /** The word's own variant of that motion. */
  instruction: string;
  confidence: 'suggested';
}

/** Words with the same profile, each with its own variant of the motion. */
export interface MotionFamily {
  name: string;
  profile: string;
  words: Readonly<Record<string, string>>;
}
