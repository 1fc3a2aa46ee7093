import { type Locale, textForLocale } from '../../base/languages';
import { MAIN_NAVIGATION_LABEL, PUBLIC_NAV_LINKS } from '../../content/texts/sharing/entry-page-labels';
import { webHostUrl } from '../../shell/files/assets';
import { localizeLink } from '../../shell/language/locale';

type PublicArea = (typeof PUBLIC_NAV_LINKS)[number]['id'];

export const publicNavLinks = (locale: Locale) =>
  PUBLIC_NAV_LINKS.map(({ id, path, label }) => ({
    id,
    href: localizeLink(path, locale),
    label: textForLocale(label, locale),
  }));

interface PublicNavProps {
  locale: Locale;
  active?: PublicArea;
  className?: string;
  /** The page lies below the active area. */
  subpage?: boolean;
}

/** Links to the areas of the public site. */
export function PublicNav({ locale, active, className = '', subpage = false }: PublicNavProps) {
  return (
    <nav
      className={`korvo-public-nav ${className}`.trimEnd()}
      aria-label={textForLocale(MAIN_NAVIGATION_LABEL, locale)}
    >
      {publicNavLinks(locale).map(({ id, href, label }) => (
        <a
          key={id}
          href={webHostUrl(href)}
          data-public-area={id}
          aria-current={id === active ? (subpage ? 'location' : 'page') : undefined}
        >
          <bdi>{label}</bdi>
        </a>
      ))}
    </nav>
  );
}
