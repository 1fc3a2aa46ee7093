import type { ComponentProps } from 'react';
import { readLink } from '../../base/web-address';
import { SITE_ORIGIN } from '../../content/settings';
import { loadableUrl } from '../../shell/files/assets';

interface SafeLinkProps extends ComponentProps<'a'> {
  /** A web address or a path of our site. */
  href: string;
  /** Only https. */
  secure?: boolean;
  /** Replaces the page instead of opening a new tab. */
  inPlace?: boolean;
}

const NEW_TAB = { target: '_blank', rel: 'noopener noreferrer' } as const;

/** A link for addresses of unknown origin. Unsafe ones are rendered as plain text. */
export function SafeLink({ href, secure = false, inPlace = false, children, ...link }: SafeLinkProps) {
  const url = readLink(href, SITE_ORIGIN, secure ? 'secure' : 'link');
  if (!url) return <span className={link.className}>{children}</span>;
  return (
    <a {...(!inPlace && NEW_TAB)} {...link} href={loadableUrl(url.href)}>
      {children}
    </a>
  );
}
