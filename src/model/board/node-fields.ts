import { isHexColour, numberIn, text } from '../../base/checks';
import { isIsoDate } from '../../base/dates';
import { refuse } from '../../base/refuse';
import type { Colour, Day } from './types';

// Boards convert nothing: a number that is given as text is refused.

export function isNodeColor(value: unknown): value is Colour {
  return value === 'transparent' || isHexColour(value);
}

export function requireText(value: unknown, max = 10_000): string {
  return text(max)(value) ? (value as string) : refuse('invalid');
}

export function requireNumber(value: unknown, min: number, max: number): number {
  return numberIn(min, max)(value) ? (value as number) : refuse('invalid');
}

export function requireDay(value: unknown): Day {
  return value === '' || isIsoDate(value) ? (value as Day) : refuse('invalid');
}
