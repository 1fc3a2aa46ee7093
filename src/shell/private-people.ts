import { isPlainObject } from '../base/json';
import { cutText } from '../base/text';
import { readStoredJson } from './stored';

/** A contact that the messenger has saved on this device. */
export interface MessengerPerson {
  id: string;
  name: string;
  accounts: readonly string[];
}

const MOST_PEOPLE = 300;
const MOST_ACCOUNTS = 100;
const LONGEST_NAME = 120;

const isText = (value: unknown, longest: number): value is string =>
  typeof value === 'string' && value.length > 0 && value.length <= longest;

/** Reads stored contacts. What isn't one is left out; an account belongs to the first person that has it. */
export function sanitizePrivatePeople(value: unknown): MessengerPerson[] {
  const entries: unknown[] = Array.isArray(value) ? value.slice(0, MOST_PEOPLE) : [];
  const ids = new Set<string>();
  const known = new Set<string>();
  return entries.flatMap((entry) => {
    if (!isPlainObject(entry)) return [];
    const { id, name, accounts } = entry;
    if (!isText(id, 100) || ids.has(id) || typeof name !== 'string' || !name.trim() || !Array.isArray(accounts))
      return [];
    ids.add(id);
    const own = accounts.slice(0, MOST_ACCOUNTS).filter((account): account is string => {
      const isNew = isText(account, 2000) && !known.has(account);
      if (isNew) known.add(account);
      return isNew;
    });
    return [{ id, name: cutText(name.trim(), LONGEST_NAME), accounts: own }];
  });
}

export const readPrivatePeople = (): MessengerPerson[] =>
  sanitizePrivatePeople(readStoredJson<unknown>('korvo_messenger_private_people_v1', []));
