import { type CSSProperties, memo, type ReactNode } from 'react';
import { shallow } from 'zustand/shallow';
import { ownValue } from '../../base/lookup';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { mediaFilterStyle } from '../../model/board/node-style';
import type { BoardNode } from '../../model/board/types';
import { assetUrl } from '../../model/files/board-asset';
import { HOME_ICON, systemItemIcon } from '../../model/pictures/system-tiles';
import { entryImage } from '../../model/public-map/entry-tree';
import { websiteCatalogueEntry } from '../../model/public-map/websites';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { PdfViewer } from '../../readers';
import { useLocale } from '../../shell/language/locale';
import { nodeBoxStyle } from '../../ui/cards/box-style';
import { StudioPackArt } from '../../ui/cards/pack-art';
import { CroppedImage } from '../../ui/crop/cropped-image';
import { tileCrop } from '../../ui/crop/tile-crop';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { WordGlyph } from '../../ui/icons/word-glyph';
import { breakableName } from '../../ui/tiles/breakable-name';
import { ElementImage } from '../../ui/tiles/element-image';
import { SiteLogo } from '../../ui/tiles/site-logo';
import type { MapItem } from '../items/map-item';
import { HOME_ITEM_ID, systemItemOfNode } from '../items/system-items';
import { DeviceIcon } from './device-icon';

interface TileFaceProps {
  item: MapItem;
  /** The name is only for screen readers: something else on the page shows it. */
  hidesName?: boolean;
}

/** After each change of a board all its items are new ones. Their places and what else lies on the board aren't shown. */
function isSameFace(one: TileFaceProps, other: TileFaceProps): boolean {
  const shown = ({ item: { board, cell, slot, span, ...item }, hidesName }: TileFaceProps) => ({
    ...item,
    hidesName,
    files: board?.assets,
  });
  return shallow(shown(one), shown(other));
}

/** The picture, drawing or logo that fills a tile, and the tile's name. */
export const TileFace = memo(({ item, hidesName = false }: TileFaceProps) => {
  const { locale } = useLocale();
  const { node, board, deviceApp, nativeFunction, motif } = item;
  const shown = (node && systemItemOfNode(node, locale)) ?? item;
  if (shown !== item) return <TileFace item={shown} hidesName={hidesName} />;
  const name = (
    <span
      className={hidesName ? 'k-hidden' : 'vx-mm-tile-name'}
      dir="auto"
      style={node && !hidesName ? nameStyle(node) : undefined}
    >
      {nativeFunction ? 'Messenger' : breakableName(item.title)}
    </span>
  );
  if (item.id === HOME_ITEM_ID) {
    return (
      <Face>
        <ElementImage source={HOME_ICON} />
        {name}
      </Face>
    );
  }
  const appIcon =
    deviceApp?.icon ?? (node?.elementPresentation?.devicePackage && node.elementPresentation.previewImage);
  if (appIcon) {
    return (
      <Face isDrawn>
        <DeviceIcon src={appIcon} />
      </Face>
    );
  }
  if (node?.elementPresentation?.studio) {
    const cover = node.elementPresentation.cover?.assetId ?? '';
    return <StudioPackArt node={node} mode="tile" iconSrc={board && assetUrl(cover, board)} />;
  }
  const site = siteOf(item);
  if (site) {
    return (
      <>
        <Face>
          <SiteLogo src={site.logo} title={site.title} />
        </Face>
        {name}
      </>
    );
  }
  const picture = pictureOf(item);
  const pdf = pdfOf(item);
  return (
    <>
      <Face style={node && faceStyle(node)} isDrawn={!picture}>
        {picture ? (
          <CroppedImage src={picture} crop={node ? tileCrop(node) : DEFAULT_IMAGE_CROP} />
        ) : pdf ? (
          <PdfViewer src={pdf} title={item.title} thumbnail />
        ) : item.catalog || node?.dictra ? (
          <WordGlyph pos={node?.dictra?.pos} />
        ) : (
          <MotifIcon name={nativeFunction ? 'message' : motif} />
        )}
      </Face>
      {name}
      {node && <Marks node={node} />}
    </>
  );
}, isSameFace);

function Face({ style, isDrawn, children }: { style?: CSSProperties; isDrawn?: boolean; children: ReactNode }) {
  return (
    <span className="vx-mm-tile-face" style={style} data-drawn={isDrawn || undefined}>
      {children}
    </span>
  );
}

function Marks({ node }: { node: BoardNode }) {
  const { p } = useLocale();
  return (
    <>
      {node.elementPresentation?.role === 'tool' && (
        <span className="vx-mm-tool-mark" role="img" aria-label={p(DESIGN_LABELS.tool)}>
          ·
        </span>
      )}
      {node.status === 'done' && (
        <span className="vx-mm-done" role="img" aria-label={p(MAP_LABELS.done)}>
          ✓
        </span>
      )}
    </>
  );
}

/** The file of an element, if it is a PDF. */
export function pdfOf({ node, board }: MapItem): string | undefined {
  const file = node && board && ownValue(board.assets, node.assetId);
  return file && file.mime === 'application/pdf' ? file.src : undefined;
}

/** The web site for which an item stands, if it has a logo and no cover of its own. */
function siteOf({ node, publicElement, title }: MapItem): { logo: string; title: string } | undefined {
  if (publicElement?.logo) return { logo: publicElement.logo, title };
  if (!node?.source || node.elementPresentation?.cover) return undefined;
  const site = websiteCatalogueEntry({ catalogue: true, url: node.url });
  return site?.logo ? { logo: site.logo, title: site.title } : undefined;
}

/** The item's own picture, else that of the part of the map that it stands for. */
const pictureOf = (item: MapItem): string | undefined =>
  ownPictureOf(item) || (item.publicElement ? undefined : systemItemIcon(item));

/** The picture that belongs to the item itself. */
export function ownPictureOf({ node, board, publicElement }: MapItem): string | undefined {
  if (publicElement) return publicElement.extracted ? undefined : entryImage(publicElement);
  if (!node || !board) return undefined;
  const { cover, previewImage } = node.elementPresentation ?? {};
  const own = cover?.assetId ?? (node.kind === 'image' ? node.assetId : '');
  return assetUrl(own, board) || previewImage;
}

const faceStyle = (node: BoardNode): CSSProperties => ({
  ...nodeBoxStyle(node),
  ...mediaFilterStyle(node),
  ...(node.rotation !== 0 && { rotate: `${node.rotation}deg` }),
});

const LARGEST_NAME = 28;

function nameStyle(node: BoardNode): CSSProperties {
  const { color, fontFamily, fontWeight, fontStyle, textAlign } = nodeBoxStyle(node);
  return { color, fontFamily, fontWeight, fontStyle, textAlign, fontSize: Math.min(LARGEST_NAME, node.fontSize) };
}
