import { type CSSProperties, type KeyboardEvent, type MouseEvent, useRef } from 'react';
import { isDarkPaper } from '../../base/colours';
import { PROJECT_PROFILES, type ProjectProfile, projectWithSlug } from '../../content/projects/profiles';
import { SITE_ORIGIN } from '../../content/settings';
import { ENTRY_FOOTER_LINKS } from '../../content/texts/sharing/entry-page-labels';
import { projectImageUrl } from '../../model/pictures/covers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { ArrowGlyph } from '../../ui/icons/arrow-glyph';
import { LanguagePicker } from '../../ui/language-picker';
import { outsideLink } from '../../ui/links/outside-link';
import { SafeLink } from '../../ui/links/safe-link';
import { prefersReducedMotion } from '../../ui/media-query';
import { PageTitle } from '../page-title';
import './project-website.css';
import { PROJECT_TEXTS } from './project-texts';
import { PublicNav } from './public-nav';

const STORY_ID = 'geschichte';
/** Texts of the projects are German in every language. */
const GERMAN = { lang: 'de', dir: 'ltr' } as const;

const [notice, privacy] = ENTRY_FOOTER_LINKS;

interface ProjectWebsiteProps {
  /** Of a project in `PROJECT_PROFILES`; anything else shows nothing. */
  slug: string;
  /** Shown inside the app instead of on the public site. */
  embedded?: boolean;
}

/** The web page of one of the maker's projects. */
export function ProjectWebsite({ slug, embedded = false }: ProjectWebsiteProps) {
  const { p, link, locale } = useLocale();
  const profile = projectWithSlug(slug);
  if (!profile) return null;
  const { name, accent, background, eyebrow, headline, intro, status, sections, links } = profile;
  /** Embedded, a link must not replace the app. */
  const to = (path: string) => (embedded ? outsideLink(SITE_ORIGIN + link(path)) : { href: link(path), inPlace: true });
  const pictureOf = (picture: number | 'logo') => {
    const path = projectImageUrl(slug, picture);
    return embedded ? resolveAssetUrl(path) : path;
  };
  return (
    <div
      className={`k project-website project-${slug}`}
      data-tone={isDarkPaper(background) ? 'dark' : 'light'}
      style={{ '--project-accent': accent, '--project-bg': background } as CSSProperties}
    >
      {!embedded && <PageTitle name={name} />}
      <header>
        <SafeLink {...to('/?view=intro')}>Korvo Mirel</SafeLink>
        {!embedded && <PublicNav locale={locale} active="foundations" subpage />}
        <LanguagePicker />
      </header>
      <main>
        <section className="hero">
          <div {...GERMAN}>
            <p className="k-small">{eyebrow}</p>
            <h1>{name}</h1>
            <h2 className="k-h">{headline}</h2>
            <p className="k-read">{intro}</p>
            <p className="k-small">{status}</p>
            <a
              className="k-button main"
              href={`#${STORY_ID}`}
              onClick={embedded ? scrollToStory : undefined}
              lang={locale}
            >
              <bdi>{p(PROJECT_TEXTS.explore)}</bdi>
              <ArrowGlyph down />
            </a>
          </div>
          <img src={pictureOf('logo')} alt={`${name} · Projektlogo`} fetchPriority="high" width="480" height="480" />
        </section>
        {locale !== 'de' && <p className="k-small">{p(PROJECT_TEXTS.original)}</p>}
        <section id={STORY_ID} className="story" {...GERMAN}>
          {sections.map(([heading, text], index) => (
            <article key={heading}>
              <b className="k-num">0{index + 1}</b>
              <h2 className="k-h4">{heading}</h2>
              <p className="k-read">{text}</p>
            </article>
          ))}
        </section>
        <Reel profile={profile} pictureOf={pictureOf} />
        <section className="further">
          <h2 className="k-h">{p(PROJECT_TEXTS.further)}</h2>
          {links.map(([label, path]) => (
            <SafeLink key={path} {...to(path)} className="k-button quiet" lang="de">
              {label}
              <ArrowGlyph />
            </SafeLink>
          ))}
        </section>
      </main>
      <footer>
        <SafeLink {...to('/website')}>Korvo Mirel</SafeLink>
        {PROJECT_PROFILES.filter((other) => other !== profile).map((other) => (
          <SafeLink key={other.slug} {...to(`/projekte/${other.slug}`)}>
            {other.name}
          </SafeLink>
        ))}
        {[notice, privacy].map(({ path, label }) => (
          <SafeLink key={path} {...to(path)}>
            {p(label)}
          </SafeLink>
        ))}
      </footer>
    </div>
  );
}

function scrollToStory(event: MouseEvent<HTMLElement>): void {
  event.preventDefault();
  const story = event.currentTarget.closest('.project-website')?.querySelector(`#${STORY_ID}`);
  story?.scrollIntoView({ behavior: prefersReducedMotion() ? 'auto' : 'smooth' });
}

interface ReelProps {
  profile: ProjectProfile;
  pictureOf(picture: number): string;
}

/** Where each arrow key moves the reel, in pictures. */
const STEP_OF_KEY: Readonly<Record<string, 1 | -1>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** Two tall pictures, of which one is in view. */
function Reel({ profile: { name, reels }, pictureOf }: ReelProps) {
  const { p } = useLocale();
  const region = useRef<HTMLElement>(null);
  const turn = (event: KeyboardEvent) => {
    const step = STEP_OF_KEY[event.key];
    if (!step || !region.current) return;
    event.preventDefault();
    event.stopPropagation();
    const behavior = prefersReducedMotion() ? 'auto' : 'smooth';
    region.current.scrollBy({ left: step * region.current.clientWidth, behavior });
  };
  return (
    <section className="reel">
      <h2 className="k-h">{p(PROJECT_TEXTS.pictures)}</h2>
      <p className="k-small">{p(PROJECT_TEXTS.swipe)}</p>
      <section
        ref={region}
        className="pictures"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: arrow keys turn the pictures
        tabIndex={0}
        aria-label={`${name} · Reels`}
        onKeyDown={turn}
        {...GERMAN}
      >
        {reels.map(([title, caption], index) => (
          <figure key={title}>
            <img src={pictureOf(index + 1)} alt={caption} width="720" height="1280" loading="lazy" />
            <figcaption>
              <small className="k-num">0{index + 1} / 02</small>
              <b>{title}</b>
              <span>{caption}</span>
            </figcaption>
          </figure>
        ))}
      </section>
      <p className="k-small">{p(PROJECT_TEXTS.illustrations)}</p>
    </section>
  );
}
