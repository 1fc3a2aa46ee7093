import { ownValue } from '../../../base/lookup';
import { once } from '../../../base/memoize';
import { isTimeZone } from '../../../base/zones';
import { WINDOWS_ZONES } from '../../../content/vocabulary/windows-zones';

/**
 * The time zone that a calendar file names, as the platform calls it. Many programs don't use the usual names but
 * "W. Europe Standard Time", "(UTC+01:00) Amsterdam, Berlin, Bern" or "/example.org/2024b/Europe/Berlin".
 */
export function calendarZone(name: string): string | undefined {
  const isKnown: boolean = isTimeZone(name);
  if (isKnown) return name;
  const windowsZone = ownValue(WINDOWS_ZONES, name.replace(/ Standard Time\b/, ''));
  if (windowsZone) return windowsZone;
  const [city] = name.split(/[/,)]/).flatMap((part) => zoneOfCity().get(part.trim().replaceAll(' ', '_')) ?? []);
  return city;
}

const zoneOfCity = once(
  () => new Map(Intl.supportedValuesOf('timeZone').map((zone) => [zone.slice(zone.lastIndexOf('/') + 1), zone])),
);
