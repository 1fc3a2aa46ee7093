import { utcText } from '../../base/dates';
import { withoutNoise } from '../../base/numbers/decimal';
import { type XmlElement, xmlAttributes, xmlElementsByName } from './guarded-xml';

/** What the number in a cell stands for. Spreadsheets store all of these as numbers, and only the cell's style tells. */
export type NumberStyle = 'day' | 'hour' | 'moment' | 'duration' | 'percentage';

/** Formats that every program knows by their numbers. */
const KNOWN: Readonly<Record<number, NumberStyle>> = {
  9: 'percentage',
  10: 'percentage',
  ...Object.fromEntries([14, 15, 16, 17].map((id) => [id, 'day'])),
  ...Object.fromEntries([18, 19, 20, 21, 45, 47].map((id) => [id, 'hour'])),
  22: 'moment',
  46: 'duration',
};

/** The styles of a workbook's cells, by their numbers. */
export function numberStylesOf(styles: XmlElement): readonly (NumberStyle | undefined)[] {
  const within = (list: string, name: string) =>
    xmlElementsByName(styles, list).flatMap((element) => xmlElementsByName(element, name).map(xmlAttributes));
  const own = new Map(within('numFmts', 'numFmt').map(({ numFmtId, formatCode = '' }) => [numFmtId, formatCode]));
  return within('cellXfs', 'xf').map(({ numFmtId = '' }) => {
    const code = own.get(numFmtId);
    return code === undefined ? KNOWN[Number(numFmtId)] : styleOfFormat(code);
  });
}

/** Without quoted and escaped characters, colours and languages, only dates and times have these letters. */
function styleOfFormat(code: string): NumberStyle | undefined {
  if (/\[[hms]+\]/i.test(code)) return 'duration';
  const letters = code.replace(/"[^"]*"|\\.|[_*].|\[[^\]]*\]/g, '');
  const [hasDay, hasHour] = [/[yd]/i.test(letters), /[hs]/i.test(letters)];
  if (hasDay) return hasHour ? 'moment' : 'day';
  if (hasHour) return 'hour';
  if (letters.includes('%')) return 'percentage';
  return /m/i.test(letters) ? 'day' : undefined;
}

const FIRST_DAY = { 1900: Date.UTC(1899, 11, 30), 1904: Date.UTC(1904, 0, 1) };
/** The last day of the year 9999. */
const LAST_NUMBER = 2_958_465;

/** What a cell shows, such as "2026-11-02 14:30" or "19%". Texts and impossible dates stay as they are. */
export function shownNumber(value: string, style: NumberStyle | undefined, epoch: keyof typeof FIRST_DAY): string {
  const number = value === '' ? Number.NaN : Number(value);
  if (style === 'percentage') return Number.isFinite(number) ? `${Number((number * 100).toFixed(4))}%` : value;
  if (!style || !(number >= 0 && number <= LAST_NUMBER)) return value;
  const seconds = Math.round(number * 86_400);
  if (style === 'duration') {
    const [minutes, hours] = [Math.floor(seconds / 60) % 60, Math.floor(seconds / 3600)];
    return `${hours}:${String(minutes).padStart(2, '0')}${secondsOf(seconds)}`;
  }
  const text = utcText(FIRST_DAY[epoch] + seconds * 1000);
  const [day, hour] = [text.slice(0, 10), text.slice(11, 16) + secondsOf(seconds)];
  return { day, hour, moment: `${day} ${hour}` }[style];
}

/** With a decimal point and more than 15 digits. */
const LONG_NUMBER = /^-?(?=[\d.]{17})\d+\.\d+(e[-+]?\d+)?$/i;

/** Files store 1234.56 with the noise of its calculation. Other texts stay as they are. */
export const plainNumber = (text: string): string =>
  LONG_NUMBER.test(text) ? String(withoutNoise(Number(text))) : text;

const secondsOf = (seconds: number): string => (seconds % 60 ? `:${String(seconds % 60).padStart(2, '0')}` : '');
