import { spaceParagraphs } from '../../base/text';
import { LINE_WEBSITE_LABELS as LABELS } from '../../content/texts/sharing/line-website-labels';
import type { LineWebsiteSection } from '../../model/records/line-website';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../icons/icon';
import { SafeLink } from '../links/safe-link';
import './line-website.css';

/** One section of the web page of an element. */
export function LineWebsiteSectionView({ kind, title, body, url }: LineWebsiteSection) {
  const { p } = useLocale();
  if (kind === 'image') {
    if (!url) return <p>{p(LABELS.imageEmpty)}</p>;
    return <img src={url} alt={title} loading="lazy" decoding="async" draggable={false} referrerPolicy="no-referrer" />;
  }
  return (
    <>
      {title && <h2 dir="auto">{title}</h2>}
      {body && <p dir="auto">{spaceParagraphs(body)}</p>}
      {kind === 'link' && url && (
        <SafeLink href={url} secure>
          <bdi>{title || p(LABELS.open)}</bdi> <Icon name="open" size={16} />
        </SafeLink>
      )}
    </>
  );
}
