import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const LONGEST_PASSWORD = 200;
const KEY_LENGTH = 32;

/** A hash that no password has. */
export const NOBODYS_PASSWORD = `${'A'.repeat(43)}.${'A'.repeat(43)}`;

export const isUsablePassword = ({ length }: string): boolean => length >= 10 && length <= LONGEST_PASSWORD;

const deriveKey = promisify<string, Buffer, number, Buffer>(scrypt);

/** "salt.key" */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(KEY_LENGTH);
  const key = await deriveKey(password, salt, KEY_LENGTH);
  return `${salt.toString('base64url')}.${key.toString('base64url')}`;
}

export async function isPassword(password: string, hash: string): Promise<boolean> {
  const [salt = '', key = ''] = hash.split('.');
  const derived = await deriveKey(password.slice(0, LONGEST_PASSWORD), Buffer.from(salt, 'base64url'), KEY_LENGTH);
  return password.length <= LONGEST_PASSWORD && timingSafeEqual(derived, Buffer.from(key, 'base64url'));
}
