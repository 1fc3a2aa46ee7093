import { oneOf, text } from '../../../base/checks';
import { isBase64 } from '../../../base/files/base64';
import { isPlainObject, RESERVED_KEYS, withChecked } from '../../../base/json';
import { refuse } from '../../../base/refuse';
import { ALLOWED_UPLOAD_TYPES } from '../../../content/files/uploads';
import { BOARD_LIMITS } from '../../records/limits';
import type { BoardAsset } from '../types';

/** Checking a large file is slow. Assets never change in place, so each is checked once. */
const known = new WeakSet<object>();

const isName = text(500);
const isType = text(100);
const isId = text(150);
const isAllowedType = oneOf([...ALLOWED_UPLOAD_TYPES]);

/** Whether a text is a complete base64 data URL with an allowed type. */
export function isAllowedMediaDataUrl(text: string): boolean {
  const [head = '', type = ''] = /^data:([^;,]{1,100});base64,/.exec(text) ?? [];
  return isAllowedType(type) && isBase64(text, head.length, true);
}

/**
 * Validates one embedded file. `countData` gets the length of its data and may refuse it, since the limit of the
 * project is checked before the last details of a file.
 */
export function validateBoardAsset(key: string, value: unknown, countData: (characters: number) => void): BoardAsset {
  if (!isPlainObject(value) || value.id !== key || !isId(key) || RESERVED_KEYS.has(key)) return refuse('invalid');
  const asset = value as unknown as BoardAsset;
  if (known.has(asset)) {
    countData(asset.src.length);
    return asset;
  }
  const { id, name, mime, src } = asset;
  const hasData = typeof src === 'string' && src.length <= BOARD_LIMITS.total && isAllowedMediaDataUrl(src);
  if (!hasData) return refuse('invalid');
  countData(src.length);
  if (!isType(mime) || !src.startsWith(`data:${mime};base64,`) || !isName(name)) return refuse('invalid');
  const valid = withChecked<BoardAsset>(value, { id, name, mime, src });
  known.add(valid);
  return valid;
}
