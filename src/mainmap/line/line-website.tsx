import type { CSSProperties, ReactNode } from 'react';
import { readableTextColor } from '../../base/colours';
import { LINE_WEBSITE_LABELS } from '../../content/texts/sharing/line-website-labels';
import type { BoardNode } from '../../model/board/types';
import { formName } from '../../model/edit/naming';
import { useLocale } from '../../shell/language/locale';
import { LineWebsiteSectionView } from '../../ui/cards/line-website-section';

/** The web page that an element shows in place of its cards. `children` follow it. */
export function LineWebsiteView({ node, children }: { node: BoardNode; children?: ReactNode }) {
  const { p, locale } = useLocale();
  const website = node.elementPresentation?.lineWebsite;
  if (!website) return null;
  const { background, screens, sections } = website;
  // On the card itself, since long texts go on below the page.
  const colours: CSSProperties = { background, color: readableTextColor(background, node.color) };
  const height = (share: number) => `calc(var(--vx-card-height, 100dvh) * ${screens * share})`;
  return (
    <section className="k-card vx-line-website" aria-label={formName(node, locale)} style={colours}>
      <div className="vx-line-page" style={{ minHeight: height(1) }}>
        {sections.length === 0 && <p>{p(LINE_WEBSITE_LABELS.empty)}</p>}
        {sections.map((section) => (
          <div
            key={section.id}
            style={{ left: `${section.x}%`, marginTop: height(section.y / 100), width: `${section.width}%` }}
          >
            <LineWebsiteSectionView {...section} />
          </div>
        ))}
      </div>
      {children}
    </section>
  );
}
