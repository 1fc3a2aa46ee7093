export const PROGRAM_LIMITS = {
  characters: 250_000,
  lines: 1000,
  ticks: 100,
  steps: 5000,
  operations: 50_000,
  depth: 32,
} as const;

/** How many arguments an operator or a call takes at most, and how long a text value may be. */
export const EXPRESSION_LIMITS = { args: 20, text: 10_000 } as const;

export const PROGRAM_ERROR_CODES = [
  'json',
  'instruction',
  'limit',
  'rule',
  'type',
  'function',
  'import',
  'expression',
  'unknown',
  'arity',
  'division',
  'number',
  'operator',
  'field',
  'definition',
  'variable',
  'structure',
  'time-model',
  'conflicting-rules',
  'assertion',
] as const;

export type ProgramErrorCode = (typeof PROGRAM_ERROR_CODES)[number];

/** Where an instruction stands. */
export interface ProgramPlace {
  /** Counts from 1 in the text that holds the instruction; 0 means all of it. */
  line: number;
  /** The stored program that holds it, and the line of the program on show that imports it. */
  imported?: { program: string; at: number };
}

export class ProgramError extends Error {
  override readonly name = 'ProgramError';
  readonly code: ProgramErrorCode;
  readonly line: number;
  readonly imported: ProgramPlace['imported'];

  /** The message is the code, unless the graph itself refuses a value with a sentence of its own. */
  constructor(
    code: ProgramErrorCode,
    place: ProgramPlace,
    { message = code, cause }: ErrorOptions & { message?: string } = {},
  ) {
    super(message, { cause });
    this.code = code;
    this.line = place.line;
    this.imported = place.imported;
  }
}

/** What a variable or, with a field, an element is to be set to. */
export interface Assignment {
  target: string;
  /** Empty for a variable. */
  field: string;
  /** An expression. */
  value: unknown;
}

/** Expressions stay plain JSON: what is wrong inside one only matters when it is evaluated. */
export type ProgramInstruction = { line: number } & (
  | { kind: 'structural'; text: string }
  | ({ kind: 'let' | 'set' } & Assignment)
  | { kind: 'when'; when: unknown; assignment: Assignment }
  | { kind: 'rule'; id: string; when: unknown; assignment: Assignment }
  | { kind: 'flow'; duration: number; step: number }
  | { kind: 'step'; count: number }
  | { kind: 'print' | 'assert'; value: unknown }
  | { kind: 'function'; id: string; params: readonly string[]; body: unknown }
  | { kind: 'import'; id: string }
  | { kind: 'move'; target: string; order: string }
);

export interface ProgramFunction {
  params: readonly string[];
  body: unknown;
}
