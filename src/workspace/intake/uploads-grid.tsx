import { useMemo } from 'react';
import { EMPTY_ORDER_TEXTS } from '../../content/texts/empty-list-texts';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import { fileIcon, itemCover } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { listUploads } from '../../model/collection/top-level-elements';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { elementMarks } from '../../ui/element-marks';
import { FileNote } from '../../ui/files/file-note';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import { Row } from '../../ui/pieces/row';
import { breakableName } from '../../ui/tiles/breakable-name';
import { Tile } from '../../ui/tiles/tile';
import { TileArt } from '../../ui/tiles/tile-art';
import './intake.css';
import { NO_FILES_LABEL } from './intake-texts';

type UploadKind = 'documents' | 'media';

interface UploadsGridProps {
  root: BoardDocument;
  kind: UploadKind;
  onOpen(ref: ElementRef): void;
}

/** The uploaded files of the person: documents as a list, media as tiles. */
export function UploadsGrid({ root, kind, onOpen }: UploadsGridProps) {
  const { p } = useLocale();
  const items = useMemo(() => newestUploads(root, kind), [root, kind]);
  const Upload = kind === 'media' ? MediaTile : FileRow;
  return (
    <section className="kfw-list" data-workspace-uploads={kind}>
      {items.length > 0 ? (
        <LongList className={kind === 'media' ? 'kfw-media' : 'k-list full'} items={items}>
          {(item) => <Upload key={item.key} item={item} onOpen={onOpen} />}
        </LongList>
      ) : (
        <Empty motif={kind === 'media' ? 'image' : 'document'} title={p(NO_FILES_LABEL)}>
          {p(EMPTY_ORDER_TEXTS[kind])}
        </Empty>
      )}
    </section>
  );
}

const newestUploads = (root: BoardDocument, kind: UploadKind) =>
  listUploads(root)
    .filter((item) => kindOf(item) === kind)
    .toReversed();

const kindOf = ({ media }: ElementTreeItem): UploadKind =>
  /^(image|audio|video)\//.test(media?.mime ?? '') ? 'media' : 'documents';

interface UploadProps {
  item: ElementTreeItem;
  onOpen(ref: ElementRef): void;
}

function FileRow({ item, onOpen }: UploadProps) {
  const { title, ref, media } = item;
  return (
    <Row
      title={title}
      note={media && <FileNote {...media} />}
      start={<UploadArt item={item} />}
      onClick={() => onOpen(ref)}
      {...elementMarks(ref)}
    />
  );
}

function MediaTile({ item, onOpen }: UploadProps) {
  const { locale } = useLocale();
  const { title, ref } = item;
  return (
    <li>
      <Tile
        name={title}
        title={breakableName(shownTitle(title, locale))}
        onClick={() => onOpen(ref)}
        {...elementMarks(ref)}
      >
        <UploadArt item={item} />
      </Tile>
    </li>
  );
}

const UploadArt = ({ item }: { item: ElementTreeItem }) => (
  <TileArt plane="elements" name={fileIcon(item) ?? 'data'} source={itemCover(item)} lazy />
);
