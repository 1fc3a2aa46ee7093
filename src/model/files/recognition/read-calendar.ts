import { addDays, isUtcInstant, localTime, utcText } from '../../../base/dates';
import type { Locale } from '../../../base/languages';
import { dayText, momentFormat } from '../../../base/moment-format';
import { cleanText } from '../../../base/text';
import { zonedMomentWithSeconds } from '../../../base/zones';
import { calendarZone } from './calendar-zone';
import type { CalendarGap, Findings } from './findings';
import { parseDate } from './parse-date';

const isCalendar = (text: string): boolean =>
  text.split('\n').some((line) => line.trim().toUpperCase() === 'BEGIN:VCALENDAR');

/**
 * Reads the event of a calendar file. One that was cancelled has no date, and files with several events have no findings.
 * The person is told what is missing.
 */
export function readCalendar(text: string): Findings | undefined {
  if (!isCalendar(text)) return undefined;
  const [event, ...others] = eventsOf(text);
  if (others.length > 0) return { contentType: 'event', found: [], calendarGap: 'several' };
  if (!event) return { contentType: 'event', found: [] };

  const isCancelled = /^(METHOD:CANCEL|STATUS:CANCELLED)\s*$/im.test(text);
  const start = isCancelled ? undefined : propertyOf(event, 'DTSTART');
  const at = start && timeOf(start);
  const isHourUnclear = start !== undefined && writtenTime(start) !== at;
  const calendarGap: CalendarGap | undefined =
    (isCancelled && 'cancelled') || (propertyOf(event, 'RRULE') && 'repeats') || (isHourUnclear ? 'hour' : undefined);
  const summary = propertyOf(event, 'SUMMARY');
  const location = propertyOf(event, 'LOCATION');
  const title = summary && cleanText(unescaped(summary.value), 120);
  return {
    contentType: 'event',
    ...(title && { title }),
    ...(calendarGap && { calendarGap }),
    found: [
      { property: 'eventAt', value: at, line: start?.line ?? '' },
      { property: 'title', value: title, line: `SUMMARY:${summary?.value}` },
      {
        property: 'location',
        value: location && cleanText(unescaped(location.value), 500),
        line: `LOCATION:${location?.value}`,
      },
    ],
  };
}

/**
 * What a calendar file says, for people: of one event its place and notes, since its name stands above. With `isDated` the
 * page shows when the event begins, as far as that is certain.
 */
export function calendarWords(text: string, locale: Locale, isDated: boolean): string | undefined {
  if (!isCalendar(text)) return undefined;
  const events = eventsOf(text);
  const format = momentFormat(locale);
  const wordsOf = (event: readonly string[]) => {
    const names = events.length > 1 ? ['SUMMARY', 'LOCATION', 'DESCRIPTION'] : ['LOCATION', 'DESCRIPTION'];
    return [
      whenText(event, isDated, locale, format),
      ...names.map((name) => unescaped(propertyOf(event, name)?.value ?? '', '\n')),
    ];
  };
  return events.map((event) => wordsOf(event).filter(Boolean).join('\n')).join('\n\n');
}

/** When an event begins and ends; with `isDated` only if that says more than the certain part of its beginning. */
function whenText(event: readonly string[], isDated: boolean, locale: Locale, format: Intl.DateTimeFormat): string {
  const [start, end] = ['DTSTART', 'DTEND'].map((name) => propertyOf(event, name));
  const from = start && writtenTime(start);
  if (!from) return '';
  const to = (end && writtenTime(end)) || from;
  if (from.includes('T')) {
    if (to > from) return format.formatRange(Date.parse(from), Date.parse(to));
    return isDated && from === timeOf(start) ? '' : format.format(Date.parse(from));
  }
  // The end of whole days is the day after the last one.
  const last = addDays(to, -1);
  if (last > from) return `${dayText(from, locale)} – ${dayText(last, locale)}`;
  return isDated ? '' : dayText(from, locale);
}

/** The lines of each event, without nested parts such as reminders, which have texts of their own. */
function eventsOf(text: string): string[][] {
  const events: string[][] = [];
  const open: string[] = [];
  // A line that begins with a blank continues the previous one.
  for (const line of text.replace(/\n[ \t]/g, '').split('\n')) {
    const [, edge, part] = /^(BEGIN|END):([\w-]+)\s*$/i.exec(line) ?? [];
    if (edge?.toUpperCase() === 'END') open.pop();
    else if (part) {
      open.push(part.toUpperCase());
      if (open.at(-1) === 'VEVENT') events.push([]);
    } else if (open.at(-1) === 'VEVENT') events.at(-1)!.push(line.trim());
  }
  return events;
}

interface Property {
  line: string;
  parameters: string;
  value: string;
}

/** Parameters between name and value are optional, and may contain a colon in quotes. */
const PROPERTY = /^([\w-]+)((?:;(?:"[^"]*"|[^":])*)?):(.*)$/;

function propertyOf(event: readonly string[], name: string): Property | undefined {
  for (const line of event) {
    const [, found, parameters = '', value = ''] = PROPERTY.exec(line) ?? [];
    if (found?.toUpperCase() === name) return { line, parameters, value };
  }
  return undefined;
}

const unescaped = (value: string, lineBreak = ' '): string =>
  value.replace(/\\([n,;\\])/gi, (_, character: string) => (/n/i.test(character) ? lineBreak : character));

/** The time for people to read: an hour in an unknown zone stays as it was written. */
function writtenTime(property: Property): string | undefined {
  const at = timeOf(property);
  const [, hour, minute] = /T(\d{2})(\d{2})/i.exec(property.value) ?? [];
  const time = at && hour && !at.includes('T') ? localTime(at, `${hour}:${minute}`) : Number.NaN;
  return Number.isNaN(time) ? at : utcText(time);
}

/** The exact time if it is unambiguous, else the day. */
function timeOf({ parameters, value }: Property): string | undefined {
  const [, year, month, day, hour, minute, second = '00', utc] =
    /^(\d{4})(\d{2})(\d{2})(?:T(\d{2})(\d{2})(\d{2})?(Z)?)?$/i.exec(value) ?? [];
  const date = year && parseDate(`${year}-${month}-${day}`);
  if (!date || !hour) return date;
  if (utc) {
    const moment = `${date}T${hour}:${minute}:${second}.000Z`;
    return isUtcInstant(moment) ? moment : date;
  }
  const [, quoted, plain] = /;TZID=(?:"([^"]*)"|([^;]*))/i.exec(parameters) ?? [];
  const zone = calendarZone(quoted ?? plain ?? '');
  return (zone && zonedMomentWithSeconds(date, `${hour}:${minute}`, second, zone)) || date;
}
