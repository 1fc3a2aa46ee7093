import type { Locale } from '../../base/languages';
import { firstCharacter } from '../../base/text';

/** A drawn logo with the initials of a name, as a data URL. */
export function monogramLogo(name: string, locale?: Locale): string {
  const parts = name
    .replace(/[<>&"']/g, '')
    .split(/[\s.-]+/)
    .filter(Boolean);
  const initials = parts.slice(0, 2).map(firstCharacter);
  const letters = initials
    .join('')
    .toLocaleUpperCase(locale)
    .replace(/[<>&"']/g, '');
  const size = initials.length > 1 ? 86 : 112;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">
<rect x="12" y="12" width="232" height="232" rx="38" fill="#fffaf3"/>
<rect x="37" y="40" width="18" height="18" rx="4" fill="#ef8739"/>
<text x="128" y="159" text-anchor="middle" font-family="system-ui,sans-serif" font-weight="600" font-size="${size}" fill="#294d3e">${letters}</text>
</svg>`;
  // A name may hold half of a character, which can't be encoded.
  return `data:image/svg+xml,${encodeURIComponent(drawing.replace(/\p{Cs}/gu, ''))}`;
}
