import type { Correction } from './corrections';

export const PROGRAM_LIMITS = {
  lines: 1000,
  ticks: 100,
  operations: 50_000,
  depth: 32,
} as const;

/** The maximum number of arguments and the maximum length of a text. */
export const EXPRESSION_LIMITS = { args: 20, text: 10_000 } as const;

const PROGRAM_ERROR_CODES = [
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
  'locked',
  'variable',
  'structure',
  'time-model',
  'conflicting-rules',
  'assertion',
] as const;

export type ProgramErrorCode = (typeof PROGRAM_ERROR_CODES)[number];

/** The position of an instruction. */
export interface ProgramPlace {
  /** The line number in the text of the instruction, from 1; 0 means the whole text. */
  line: number;
  /** The stored program that contains it, and the line of the open program that imports it. */
  imported?: { program: string; at: number };
}

interface ProgramErrorDetails extends ErrorOptions {
  message?: string;
  correction?: Correction | undefined;
}

export class ProgramError extends Error {
  override readonly name = 'ProgramError';
  readonly code: ProgramErrorCode;
  readonly line: number;
  readonly imported: ProgramPlace['imported'];
  readonly correction: Correction | undefined;

  /** The message is the code, except for errors of the graph, which have a sentence of their own. */
  constructor(
    code: ProgramErrorCode,
    place: ProgramPlace,
    { message = code, cause, correction }: ProgramErrorDetails = {},
  ) {
    super(message, { cause });
    this.code = code;
    this.line = place.line;
    this.imported = place.imported;
    this.correction = correction;
  }
}

export function fail(code: ProgramErrorCode, place: ProgramPlace, details?: ProgramErrorDetails): never {
  throw new ProgramError(code, place, details);
}

/** The variable or element field to set, and its new value. */
export interface Assignment {
  target: string;
  /** Empty for a variable. */
  field: string;
  /** An expression. */
  value: unknown;
}

/** Expressions are plain JSON and are only checked when evaluated. */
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
