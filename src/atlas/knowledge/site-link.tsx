import type { ReactNode } from 'react';
import { readLink } from '../../base/web-address';
import { SITE_ORIGIN } from '../../content/settings';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../../ui/links/safe-link';

/** A link to another page, in a new tab. Pages of the maker's site open in the person's language. */
export function SiteLink({ url, children }: { url: string; children: ReactNode }) {
  const { locale } = useLocale();
  return (
    <SafeLink href={localizedPage(url, locale)}>
      {children} <span data-turn>↗</span>
    </SafeLink>
  );
}

function localizedPage(address: string, language: string): string {
  const url = readLink(address, SITE_ORIGIN);
  if (url?.origin !== SITE_ORIGIN || url.pathname.endsWith('.pdf')) return address;
  url.searchParams.set('lang', language);
  return url.href;
}
