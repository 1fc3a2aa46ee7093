import { isPlainObject, type PlainObject } from '../../../base/json';
import { ownValue } from '../../../base/lookup';
import type { StoredProject } from '../types';

// Validators leave out fields that they don't know. With the next save, a project would lose those that a newer version
// of the app has stored. So they are put back into what is saved.

type Part = PlainObject | readonly unknown[];
const isPart = (value: unknown): value is Part => typeof value === 'object' && value !== null;

/** From records with unknown fields to what this version knows of them. */
const knownRecords = new WeakMap<StoredProject, StoredProject>();
/** From what this version knows of a part to the whole part, for those that come back after they were removed. */
const wholeParts = new WeakMap<Part, unknown>();

/** Notes what a newer version has stored. `known` is the same record as this version would store it. */
export function noteUnknownFields(record: StoredProject, known: StoredProject): void {
  knownRecords.set(record, known);
  noteParts(record, known);
}

function noteParts(whole: unknown, known: unknown): void {
  if (!isPart(whole) || !isPart(known)) return;
  wholeParts.set(known, whole);
  for (const [name, part] of Object.entries(known)) noteParts(counterpart(whole, known, name, part), part);
}

/** A record with the unknown fields of the one before it. */
export function withUnknownFields(next: StoredProject, before: StoredProject | undefined): StoredProject {
  const known = before && knownRecords.get(before);
  if (before?.id !== next.id || !known) return next;
  const { recordsVersion } = before;
  const whole = { ...(wholeOf(next, before, known) as StoredProject), recordsVersion };
  knownRecords.set(whole, next);
  return whole;
}

/** `before` is the whole part as it was, and `known` what this version knew of it. */
function wholeOf(next: unknown, before: unknown, known: unknown): unknown {
  if (!isPart(next)) return next;
  if (next === known) return before ?? next;
  const [former, seen] = isPart(before) && isPart(known) ? [before, known] : [];
  if (!former && wholeParts.has(next)) return wholeParts.get(next);
  const parts = Object.entries(next).map(([name, part]) => {
    const [old, oldKnown] = [former, seen].map((other) => other && counterpart(other, next, name, part));
    return [name, wholeOf(part, old, oldKnown)] as const;
  });
  const unknown = isPlainObject(former) ? Object.entries(former).filter(([name]) => !Object.hasOwn(seen!, name)) : [];
  const whole = Array.isArray(next) ? parts.map(([, part]) => part) : Object.fromEntries([...unknown, ...parts]);
  wholeParts.set(next, whole);
  return whole;
}

/** Finds a part of `holder` in another version of that. */
function counterpart(other: Part, holder: Part, name: string, part: unknown): unknown {
  if (!Array.isArray(other)) return ownValue(other as PlainObject, formerName(other, holder, name));
  const inPlace: unknown = other[Number(name)];
  const id = idOf(part);
  if (id === undefined) return other.length === holder.length ? inPlace : undefined;
  return idOf(inPlace) === id ? inPlace : other.find((entry) => idOf(entry) === id);
}

const idOf = (part: unknown): unknown => (isPlainObject(part) ? part.id : undefined);

/** In tables, elements have another key after they were moved to another board. */
function formerName(other: Part, holder: Part, name: string): string {
  const element = /^\[".*?(",".*"\])$/.exec(name)?.[1];
  if (!element || Object.hasOwn(other, name)) return name;
  return Object.keys(other).find((key) => key.endsWith(element) && !Object.hasOwn(holder, key)) ?? name;
}
