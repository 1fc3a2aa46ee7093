import { type CSSProperties, useRef } from 'react';
import { type ElementTreeItem, itemText } from '../../../model/collection/element-tree-item';
import { PDF_TYPE } from '../../../model/editor/editor-media';
import { pictureSize } from '../../../model/files/picture-size';
import { resolveAssetUrl } from '../../../shell/files/assets';
import { useLocale } from '../../../shell/language/locale';
import { MediaPlayer } from '../../../ui/cards/media-player';
import { FileNote } from '../../../ui/files/file-note';
import { WhenNear } from '../../../ui/files/when-near';
import { useElementPicture } from '../../../ui/tiles/element-picture';
import { useIntactPicture } from '../../../ui/tiles/intact-picture';
import { EditorTile } from '../editor-tile';
import { PdfCover } from './pdf';

interface BlockMediaProps {
  item: ElementTreeItem;
  /** Shows an element by itself, or steps into a folder. */
  onOpen(item: ElementTreeItem): void;
}

export const isPdfItem = ({ media }: ElementTreeItem): boolean => media?.mime === PDF_TYPE;

/** The media of an element as a part of a page. Texts have none. */
export function BlockMedia({ item, onOpen }: BlockMediaProps) {
  const { locale } = useLocale();
  const { media, title } = item;
  if (isPdfItem(item)) return <PdfButton item={item} onOpen={onOpen} />;
  if (media?.mime.startsWith('image/')) return <BlockPicture src={media.src} title={title} />;
  if (media?.mime.startsWith('video/')) {
    return (
      <WhenNear className="film">
        <MediaPlayer kind="video" source={media.src} label={title} locale={locale} controls />
      </WhenNear>
    );
  }
  return item.isCategory ? <EditorTile item={item} action={onOpen} /> : null;
}

/** Says its title and text itself. */
function PdfButton({ item, onOpen }: BlockMediaProps) {
  const { locale } = useLocale();
  const { title, media } = item;
  const text = itemText(item, locale);
  return (
    <button type="button" className="pdf" onClick={() => onOpen(item)}>
      <PdfCover item={item} />
      <span className="words">
        <b>
          <bdi>{title}</bdi>
        </b>
        <span className="k-small" dir={text ? 'auto' : undefined}>
          {text || <FileNote {...media!} />}
        </span>
      </span>
    </button>
  );
}

/** Reserves its height before the picture has loaded, so that the text below doesn't move. A damaged one is a drawing. */
function BlockPicture({ src, title }: { src: string; title: string }) {
  const place = useRef<HTMLElement>(null);
  const { intact, drawingStyle, onError } = useIntactPicture(src);
  const address = useElementPicture(place, intact, 'page');
  const size = drawingStyle ? undefined : pictureSize(src);
  const style: CSSProperties | undefined = size && {
    aspectRatio: `${size.width} / ${size.height}`,
    maxWidth: size.width,
  };
  return (
    <figure ref={place} className="picture" style={style}>
      {address && (
        <img
          src={resolveAssetUrl(address)}
          alt={title}
          draggable={false}
          decoding="async"
          style={drawingStyle}
          onError={onError}
        />
      )}
    </figure>
  );
}
