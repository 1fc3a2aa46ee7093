import { asRecord } from '../../base/json';
import type { LinePart } from '../../model/lines/line-in-order';
import { lineUrl } from '../../model/lines/line-reference';
import {
  pageStore,
  readStoredJson,
  readStoredText,
  removeStored,
  writeStoredJson,
  writeStoredText,
} from '../../shell/stored';

const visitKey = (line: string) => `korvo.foundation.line-visit:${line}`;
const positionKey = (line: string) => `korvo.foundation.line-position:${line}`;
const INTENT_KEY = 'korvo.foundation.order-intent';

const numberIn = (text: string | undefined): number => Number(text) || 0;

/** The newest revision of a line that the person has seen, or 0. */
export const readLineVisit = (line: string): number => numberIn(readStoredText(visitKey(line)));

export function recordLineVisit(line: string, revision: number): void {
  if (revision > readLineVisit(line)) writeStoredText(visitKey(line), String(revision));
}

/** Where the person has stopped reading, as a scroll offset. */
export const readLinePosition = (line: string): number => numberIn(readStoredText(positionKey(line), pageStore));

export const saveLinePosition = (line: string, offset: number): void =>
  writeStoredText(positionKey(line), String(offset), pageStore);

const INTENT_TIME = 60_000;

/** Remembers that the person wants a line in their order, for the page that opens next. */
export const recordOrderIntent = (line: LinePart): void =>
  writeStoredJson(INTENT_KEY, { target: lineUrl(line), expiresAt: Date.now() + INTENT_TIME }, pageStore);

/** Whether the person has just asked for this line in their order. True only once. */
export function consumeOrderIntent(line: LinePart): boolean {
  const { target, expiresAt } = asRecord(readStoredJson<unknown>(INTENT_KEY, undefined, pageStore));
  if (target !== lineUrl(line) || !(Number(expiresAt) > Date.now())) return false;
  removeStored(INTENT_KEY, pageStore);
  return true;
}
