import { composeMoment, DAY_LENGTH, isIsoDate, timeOf, utcText } from './dates';
import { refuse } from './refuse';

/** Creating a formatter is slower than a hundred uses, so there is one per zone. */
const formatters = new Map<string, Intl.DateTimeFormat | null>();

function formatterFor(zone: string): Intl.DateTimeFormat | null {
  let formatter = formatters.get(zone);
  if (formatter === undefined) {
    formatter = makeFormatter(zone);
    formatters.set(zone, formatter);
  }
  return formatter;
}

function makeFormatter(timeZone: string): Intl.DateTimeFormat | null {
  try {
    return new Intl.DateTimeFormat('en-US', {
      timeZone,
      calendar: 'gregory',
      numberingSystem: 'latn',
      hourCycle: 'h23',
      year: 'numeric',
      month: '2-digit',
      day: '2-digit',
      hour: '2-digit',
      minute: '2-digit',
      second: '2-digit',
    });
  } catch {
    return null;
  }
}

/** Whether the platform knows a time zone of this name. */
export function isTimeZone(value: unknown): value is string {
  return typeof value === 'string' && value !== '' && value.length <= 100 && formatterFor(value) !== null;
}

/** Date and time in a zone at an instant. */
interface ZonedParts {
  day: string;
  /** HH:MM */
  clock: string;
  /** The local date and time read as if it were UTC; the difference to the instant is the zone's offset. */
  utc: number;
}

export function zonedParts(instant: number, zone: string): ZonedParts {
  const formatter = formatterFor(zone) ?? refuse('mapline-timezone');
  const parts = Object.fromEntries(formatter.formatToParts(instant).map(({ type, value }) => [type, value]));
  const day = `${parts.year!.padStart(4, '0')}-${parts.month}-${parts.day}`;
  const clock = `${parts.hour}:${parts.minute}`;
  return { day, clock, utc: Date.parse(`${day}T${clock}:${parts.second}Z`) };
}

/** The instants at which clocks in a zone show this time: none in a skipped hour, two in a repeated one. */
function instantsOf(day: string, time: string, zone: string): number[] {
  const shown = Date.parse(`${day}T${time}Z`);
  const offsets = [-DAY_LENGTH, 0, DAY_LENGTH].map((shift) => zonedParts(shown + shift, zone).utc - shown - shift);
  const instants = new Set(offsets.map((offset) => shown - offset));
  return [...instants].filter((instant) => zonedParts(instant, zone).utc === shown).sort((a, b) => a - b);
}

interface StartAndMoment {
  start: string;
  moment: string;
}

/** Start and moment for a day and a clock time in a named zone; without a zone they are local. */
export function zonedMoment(date: string, clock: string, zone: string, previous?: StartAndMoment): StartAndMoment {
  if (!zone) return composeMoment(date, clock, previous);
  if (!isTimeZone(zone)) refuse('mapline-timezone');
  if (!date && !clock) return { start: '', moment: '' };
  if (!isIsoDate(date)) refuse('mapline-date');
  if (!clock) return { start: date, moment: '' };
  if (!/^([01]\d|2[0-3]):[0-5]\d$/.test(clock)) refuse('mapline-time');
  if (previous && shows(previous.moment, date, clock, zone)) return { start: date, moment: previous.moment };
  const [first] = instantsOf(date, `${clock}:00`, zone);
  return first === undefined ? refuse('mapline-time-gap') : { start: date, moment: utcText(first) };
}

function shows(moment: string, date: string, clock: string, zone: string): boolean {
  const time = timeOf(moment);
  if (Number.isNaN(time)) return false;
  const parts = zonedParts(time, zone);
  return parts.day === date && parts.clock === clock;
}

/** The instant at which clocks in a zone show this time, or nothing when there isn't exactly one. */
export function zonedMomentWithSeconds(date: string, clock: string, seconds: string, zone: string): string | undefined {
  const time = `${clock}:${seconds}`;
  if (!isTimeZone(zone) || !isIsoDate(date) || !/^([01]\d|2[0-3])(:[0-5]\d){2}$/.test(time)) return undefined;
  const instants = instantsOf(date, time, zone);
  return instants.length === 1 ? utcText(instants[0]!) : undefined;
}
