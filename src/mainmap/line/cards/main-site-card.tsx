import { type ReactNode, useState } from 'react';
import { joinTags, splitTags } from '../../../base/text';
import { isPdfAddress } from '../../../base/web-address';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { entryImage } from '../../../model/public-map/entry-tree';
import { resolveAssetUrl } from '../../../shell/files/assets';
import { useLocale } from '../../../shell/language/locale';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { WordGlyph } from '../../../ui/icons/word-glyph';
import { SafeLink } from '../../../ui/links/safe-link';
import { ReadableText } from '../../../ui/pieces/readable-text';
import type { MapItem } from '../../items/map-item';
import { enterOpenItem, isEnterable } from '../../operations/places/activate-item';
import { openPanelAboveLine } from '../../operations/places/panels';
import { useMap, useMapState } from '../../state/map-context';
import { LINE_LABELS } from '../line-labels';
import { showCard } from '../show-card';

interface MainSiteCardProps {
  title: string;
  body?: string;
  /** An address from outside, or a path of our site. */
  url?: string;
  image?: string;
  /** Tags as an element stores them. */
  tags?: string;
  /** Scrolls to what follows. */
  onNext?(): void;
  onAdd?(): void;
  /** Further actions. */
  children?: ReactNode;
}

const MOST_TAGS = 24;

/** The first card of something public, or of the person: what it is and where it leads. */
export function MainSiteCard({ title, body, url, image, tags = '', onNext, onAdd, children }: MainSiteCardProps) {
  const { p } = useLocale();
  const [isPictureBroken, setIsPictureBroken] = useState(false);
  const topics = splitTags(tags).slice(0, MOST_TAGS);
  return (
    <>
      {image && !isPictureBroken && (
        <figure className="filled">
          <img
            src={image}
            alt=""
            loading="lazy"
            referrerPolicy="no-referrer"
            draggable={false}
            onError={() => setIsPictureBroken(true)}
          />
        </figure>
      )}
      <div className="k-card" data-vx-control>
        <p className="k-small">{p(SEARCH_PANEL_TEXTS.intro)}</p>
        <h2 className="k-h4 vx-mm-card-title" dir="auto">
          {title}
        </h2>
        {body && <ReadableText text={body} />}
        {topics.length > 0 && (
          <ul className="vx-mm-topics">
            {topics.map((topic, index) => (
              <li key={index} className="k-chip">
                <WordGlyph />
                <bdi>{topic}</bdi>
              </li>
            ))}
          </ul>
        )}
        <div className="vx-mm-actions">
          {url && (
            <SafeLink className="k-button quiet" href={url}>
              {p(isPdfAddress(url) ? SEARCH_PANEL_TEXTS.original : SEARCH_PANEL_TEXTS.open)}
              <Icon name="open" />
            </SafeLink>
          )}
          {onNext && (
            <button type="button" className="k-button quiet" onClick={onNext}>
              {p(SEARCH_PANEL_TEXTS.next)}
            </button>
          )}
          {children}
          {onAdd && <IconButton name="plus" label={p(LINE_LABELS.add)} onClick={onAdd} />}
        </div>
      </div>
    </>
  );
}

/** The same for the open item. */
export function MainSiteItemCard({ item }: { item: MapItem }) {
  const map = useMap();
  const { p } = useLocale();
  const profileBio = useMapState((_state, { rootBoard }) => rootBoard.mainmap?.profileBio);
  const { publicElement, title } = item;
  if (!publicElement) {
    return (
      <MainSiteCard
        title={title}
        body={profileBio || p(SEARCH_PANEL_TEXTS.guest)}
        onNext={() => showCard(map, 1)}
        onAdd={() => openPanelAboveLine(map, 'add')}
      />
    );
  }
  const picture = entryImage(publicElement);
  return (
    <MainSiteCard
      title={title}
      body={publicElement.body}
      url={publicElement.url}
      image={picture && resolveAssetUrl(picture)}
      tags={joinTags(publicElement.tags ?? [])}
      onNext={() => showCard(map, 1)}
    >
      {isEnterable(item) && !publicElement.url && (
        <button type="button" className="k-button quiet" onClick={() => enterOpenItem(map)}>
          {p(LINE_LABELS.enter)}
          <Icon name="open" />
        </button>
      )}
    </MainSiteCard>
  );
}
