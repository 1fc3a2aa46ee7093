/*
 * Draws one catalogue entry as a card, with its picture or PDF above a caption of texts, actions,
 * topics and comments. PublicCard reads a few flags from the entry and leaves the parts with their
 * own behaviour to small components. The optional callbacks decide what can be pressed: without
 * onOpen there is no tool button, and without onRelated the topics are plain text. The only states
 * are the image that failed to load and the pin request that is running.
 */
import { type MouseEvent, type ReactNode, useState } from 'react';
import { colonIn } from '../../base/languages';
import { isPdfAddress } from '../../base/web-address';
import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { findPublicEntry } from '../../model/public-map/public-tree';
import { PdfDisclosure } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../../ui/links/safe-link';
import { Fold } from '../../ui/pieces/fold';
import { ElementComments } from '../community/element-comments';
import { ServerError } from '../community/server-error';
import { useRequest } from '../community/use-request';
import './catalogue.css';
import { ASPECT_LABELS, CARD_TEXTS } from './catalogue-texts';

interface PublicCardProps {
  element: CatalogueEntry;
  /** Keeps the entry in the person's order. */
  onPin(): Promise<unknown>;
  /**
   * Comes from the host. The card does not set it after a successful request, so the host has to
   * pass the new value for the button to change its words.
   */
  pinned: boolean;
  /** A control of the host, before everything else in the caption. */
  orderControl?: ReactNode;
  /** Opens the entry inside the app. */
  onOpen?(): void;
  /** Opens a category by its id. */
  onRelated?(id: string): void;
}

/** A public element with its picture or PDF, where it comes from, and what people say about it. */
export function PublicCard({ element, onPin, pinned, orderControl, onOpen, onRelated }: PublicCardProps) {
  const { p, locale } = useLocale();
  const { title, body, source, url, page, extracted, ruvAspect, catalogAction, children, tags, verification } = element;
  const isPdf = isPdfAddress(url);
  // Only an explicit true counts. Such an item shows its aspect above the title and has no
  // comments. For all others the data attribute below becomes undefined, because React would write
  // a false into the page as the text "false".
  const isPageItem = extracted === true;
  // Both 'element' and a missing aspect use the label of 'content'.
  const aspect = ASPECT_LABELS[ruvAspect === 'element' ? 'content' : (ruvAspect ?? 'content')];
  // Parts that do not apply are falsy here and are dropped before joining. A page that is no PDF
  // gets 'vx-public-card vx-document-page'.
  const looks = ['vx-public-card', page && 'vx-document-page', isPdf && 'vx-public-document'];
  return (
    <article className={looks.filter(Boolean).join(' ')} data-vx-control data-source-read={isPageItem || undefined}>
      <Picture element={element} isPdf={isPdf} />
      <div className="vx-public-caption">
        {orderControl}
        {isPageItem && <p className="k-small">{p(aspect)}</p>}
        <h3 className="k-h4" lang="de" dir="auto">
          {title}
        </h3>
        {body && (
          <p className="k-read" lang="de" dir="auto">
            {body}
          </p>
        )}
        {source && (
          <small className="k-small" lang="de" dir="auto">
            {source}
          </small>
        )}
        <div className="tools">
          {url && <OriginalLink url={url} onOpen={onOpen} />}
          {catalogAction && onOpen && (
            <button type="button" className="k-button quiet" onClick={onOpen}>
              {p(CARD_TEXTS.useTool)} <span data-turn>→</span>
            </button>
          )}
          <PinButton onPin={onPin} pinned={pinned} />
        </div>
        {children && children.length > 0 && <small className="k-small">{p(PUBLIC_MAP_LABELS.hint)}</small>}
        {verification && (
          <small className="k-small">
            {p(CARD_TEXTS.retrieval)}
            {colonIn(locale)}
            <bdi>{verification.checkedAt}</bdi> ·{' '}
            {p(verification.status === 'retrieved' ? CARD_TEXTS.retrieved : CARD_TEXTS.unconfirmed)}
          </small>
        )}
        {tags && tags.length > 0 && <Topics tags={tags} onRelated={onRelated} />}
        {!isPageItem && <ElementComments element={element} />}
      </div>
    </article>
  );
}

/**
 * A PDF takes precedence: its image, if it has one, is not shown. Without a usable image nothing
 * is drawn, not even an empty frame.
 */
function Picture({ element: { title, url = '', image }, isPdf }: { element: CatalogueEntry; isPdf: boolean }) {
  // Holds the address that failed instead of a yes or no, so that an entry with another image gets
  // a new try without a reset.
  const [broken, setBroken] = useState<string>();
  if (isPdf) {
    return (
      <div className="vx-public-art vx-public-pdf">
        <PdfDisclosure src={resolveAssetUrl(url)} title={title} />
      </div>
    );
  }
  if (!image || broken === image) return null;
  return (
    <div className="vx-public-art">
      <img
        src={resolveAssetUrl(image)}
        alt={title}
        loading="lazy"
        decoding="async"
        draggable={false}
        referrerPolicy="no-referrer"
        onError={() => setBroken(image)}
      />
    </div>
  );
}

/** Files that are part of the app; all other paths are pages of the site. */
const PACKAGED_FILE = /\.(pdf|webp|png|jpg)$/;

/** Addresses also come from other web sites, so they are checked before they become links. */
function OriginalLink({ url, onOpen }: { url: string; onOpen?(): void }) {
  const { p } = useLocale();
  const words = (
    <>
      {url.endsWith('.pdf') ? 'PDF' : p(CARD_TEXTS.open)} <span data-turn>↗</span>
    </>
  );
  // Shared by both kinds of link below, so that they look and behave alike.
  const link = {
    className: 'k-button quiet',
    target: '_blank',
    rel: 'noopener noreferrer',
    // Where the Android flag is set and the host can open entries, the press is kept from the
    // browser and the entry opens inside the app. In all other cases the link opens in a new tab
    // as usual.
    onClick: (event: MouseEvent) => {
      if (!onOpen || !window.__PLEXA_ANDROID__) return;
      event.preventDefault();
      onOpen();
    },
  };
  // Both conditions are needed. '/a/plan.pdf' is resolved as an asset, while '/a/plan' has no file
  // ending and goes to SafeLink, as does a full web address that ends in .pdf. The pattern is
  // case-sensitive and looks at the very end, so a query after the ending also leads to SafeLink.
  const isFile = url.startsWith('/') && PACKAGED_FILE.test(url);
  return isFile ? (
    <a {...link} href={resolveAssetUrl(url)}>
      {words}
    </a>
  ) : (
    <SafeLink {...link} href={url}>
      {words}
    </SafeLink>
  );
}

/**
 * The button is disabled while a request runs, so a second press cannot start another one, and
 * also once the entry is pinned: the card offers no way to unpin. A failure appears below the
 * button.
 */
function PinButton({ onPin, pinned }: Pick<PublicCardProps, 'onPin' | 'pinned'>) {
  const { p } = useLocale();
  const { isRunning, error, run } = useRequest();
  return (
    <>
      <button type="button" className="k-button main" disabled={isRunning || pinned} onClick={() => void run(onPin)}>
        {isRunning ? '…' : p(pinned ? PUBLIC_MAP_LABELS.pinned : PUBLIC_MAP_LABELS.pin)}
      </button>
      <ServerError error={error} />
    </>
  );
}

function Topics({ tags, onRelated }: { tags: readonly string[]; onRelated?(id: string): void }) {
  const { p } = useLocale();
  return (
    <Fold title={p(CARD_TEXTS.topics)}>
      <ul className="topics">
        {tags.map((tag) => {
          // The tag 'x' is looked up as the entry 'category-x'. It becomes a button only if that
          // entry exists and the host can open categories; otherwise the bare tag is shown.
          const category = onRelated && findPublicEntry(`category-${tag}`);
          return (
            <li key={tag}>
              {category ? (
                <button type="button" className="k-chip" onClick={() => onRelated(category.id)}>
                  {p(CARD_TEXTS.belongsTo)} · <bdi>{category.title}</bdi> <span data-turn>↗</span>
                </button>
              ) : (
                tag
              )}
            </li>
          );
        })}
      </ul>
      <small className="k-small">{p(CARD_TEXTS.editorial)}</small>
    </Fold>
  );
}
