/*
 * Checks the single values that nodes, connections and strokes are made of, and returns them
 * unchanged or refuses them with 'invalid'. Evidence is the exception: it is normalized with
 * defaults and memoized.
 */
import { isHexColor, numberIn, text } from '../../../base/checks';
import { isIsoDate } from '../../../base/dates';
import { memoizeValidator } from '../../../base/memoize-validator';
import { refuse } from '../../../base/refuse';
import { normalizeEvidence } from '../../records/evidence';
import type { Colour, Day } from '../types';

// Boards don't convert values: a number given as text is refused.

export function isNodeColor(value: unknown): value is Colour {
  return value === 'transparent' || isHexColor(value);
}

export function requireText(value: unknown, max = 10_000): string {
  return text(max)(value) ? (value as string) : refuse('invalid');
}

export function requireNumber(value: unknown, min: number, max: number): number {
  return numberIn(min, max)(value) ? (value as number) : refuse('invalid');
}

/**
 * An empty text means that no day is set. Undefined is refused, so a caller whose day may be
 * missing passes `value ?? ''`.
 */
export function requireDay(value: unknown): Day {
  return value === '' || isIsoDate(value) ? (value as Day) : refuse('invalid');
}

/**
 * `requireText` accepts an empty text, which is falsy, so `||` refuses it here.
 */
export function requireId(value: unknown): string {
  return requireText(value, 150) || refuse('invalid');
}

export function requireColour(value: unknown): Colour {
  return isNodeColor(value) ? value : refuse('invalid');
}

/** The evidence of a node or connection; `source` is its own source field. */
export const readBoardEvidence = memoizeValidator((value, source: string) =>
  normalizeEvidence(value, { source, location: 'Plexa', confidence: null, status: 'unresolved' }),
);
