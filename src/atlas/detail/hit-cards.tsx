/*
 * Shows an opened hit and its children as a rail of cards, with the text, medium, article and
 * actions of the current card below. CardRail reports moves through setCurrent, and what stands
 * under the rail derives from the card at that index. Activating a contained card hands it to
 * onOpen, while the opened hit can lead to the PDF reader, an order or a link. Reading replaces
 * the whole view, yet the index survives it because the component stays mounted.
 */
import { Fragment, useRef, useState } from 'react';
import { isPdfAddress } from '../../base/web-address';
import { REFERENCE_LINE_TEXTS } from '../../content/texts/sharing/reference-line-texts';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { findProduct } from '../../model/catalogue/products';
import { PdfViewer } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { ReadableText } from '../../ui/pieces/readable-text';
import { OpenOrderButton } from '../../ui/records/open-order-button';
import { KnowledgeArticle } from '../knowledge/knowledge-article';
import { resolveKnowledgeRoute } from '../knowledge/knowledge-route';
import { CardRail } from './card-rail';
import type { AtlasDetailProps } from './detail-props';
import { HitMedium } from './hit-medium';
import { WebsiteLink } from './website-link';

/** A hit and what it contains, as cards side by side. Below them is what belongs to the card in sight. */
export function HitCards({ hit, index, startId, onBack, onOpen, onCollect, onOrder }: AtlasDetailProps) {
  const { p } = useLocale();
  // Child ids that the index doesn't know are dropped, as flatMap flattens their empty array away.
  const cards = [hit, ...hit.children.flatMap((id) => index.get(id) ?? [])];
  // findIndex gives -1 when startId is undefined or not among the cards, and Math.max turns that
  // into 0, the opened hit. With children a and b, startId b starts at 2. The initializer runs
  // only on mount, so a later change of startId has no effect.
  const [current, setCurrent] = useState(() =>
    Math.max(
      0,
      cards.findIndex(({ id }) => id === startId),
    ),
  );
  const [isReading, setIsReading] = useState(false);
  // Stays null unless the footer shows a WebsiteLink, hence the optional call in activate.
  const link = useRef<HTMLAnchorElement>(null);
  const reader = useRef<HTMLElement>(null);
  const closeReader = () => setIsReading(false);
  useOverlay({ open: isReading, onClose: closeReader, surface: reader });

  // Falls back to the opened hit when current lies past the end, as after a change to a hit with
  // fewer children.
  const card = cards[current] ?? hit;
  const { id, title, body, url } = card;
  const article = resolveKnowledgeRoute(id, url);
  const isProject = article?.startsWith('project-');
  const isPdf = url !== undefined && isPdfHit(card);
  // The address of a tool leads to this very entry.
  const product = findProduct(id);
  // Hits are compared by reference. This works because the first card is the hit object itself and
  // CardRail passes its cards on unchanged.
  const activate = (chosen: CatalogueHit) => {
    if (chosen !== hit) onOpen(chosen);
    else if (isPdf) setIsReading(true);
    else if (product?.order) onOrder(product.order);
    else link.current?.click();
  };

  // Has to come after the hooks, which React needs to run in the same order whether or not the
  // reader is open.
  if (isReading && url) {
    return (
      <article ref={reader} className="atlas-reading" aria-label={title} data-atlas-detail data-kfw-no-gesture>
        <IconButton name="return" lang="en" label="Back" onClick={closeReader} />
        <PdfViewer src={resolveAssetUrl(url)} title={title} initialPage={card.documentPage} />
      </article>
    );
  }
  return (
    <article className="atlas-detail" aria-label={hit.title} data-atlas-detail data-kfw-no-gesture>
      <IconButton name="return" lang="en" label="Back" onClick={onBack} />
      <div className="content" data-kfw-content>
        <CardRail {...{ cards, current }} onCurrent={setCurrent} onActivate={activate} />
        <div className="about">
          {/* Articles about projects begin with the same text. */}
          <div aria-live="polite">{body.trim() && !isProject && <ReadableText text={body} />}</div>
          {product?.order && <OpenOrderButton order={product.order} onOrder={onOrder} />}
          <Fragment key={id}>
            {url && <HitMedium hit={card} url={url} />}
            {article && <KnowledgeArticle sourceId={id} url={url} />}
          </Fragment>
        </div>
        <footer ref={keepClearOfNotices}>
          <button type="button" className="k-button main" onClick={() => onCollect(card)}>
            <Icon name="plus" />
            {p(REFERENCE_LINE_TEXTS.take)}
          </button>
          {isPdf && <IconButton name="book" lang="en" label="Open document" onClick={() => setIsReading(true)} />}
          {url && !isPdf && !product && <WebsiteLink key={id} ref={link} id={id} url={url} />}
        </footer>
      </div>
    </article>
  );
}

/**
 * Either the kind or the address is enough, so a hit of kind website whose address is recognized
 * as a PDF opens in the reader too.
 */
const isPdfHit = ({ kind, url = '' }: CatalogueHit): boolean => kind === 'pdf' || isPdfAddress(url);
