import { useMemo } from 'react';
import { loneItem } from '../../model/collection/element-tree';
import { elementEntries } from '../../model/edit/element-index';
import { isOwn } from '../../model/element/own';
import { fileSize, fileTypeOf } from '../../model/files/file-type';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { FileNote } from '../../ui/files/file-note';
import { MAKE_ROOM_LABEL } from '../../ui/make-room';
import { Sheet } from '../../ui/overlay/sheet';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';
import { NO_FILES_LABEL } from '../intake/intake-texts';
import type { WorkspacePageProps } from '../page-props';

interface FilesSheetProps extends Pick<WorkspacePageProps, 'root'> {
  onOpen(ref: ElementRef): void;
  onClose(): void;
}

/** The person's files, the largest first: in a full project one opens them here to remove some. */
export function FilesSheet({ root, onOpen, onClose }: FilesSheetProps) {
  const { p } = useLocale();
  const files = useMemo(
    () =>
      elementEntries(root)
        .flatMap((entry) => {
          const { media, title, key, ref } = loneItem(root, entry);
          return media && entry.node.assetId && isOwn(root, entry) ? { key, ref, title, media } : [];
        })
        .sort((one, other) => fileSize(other.media) - fileSize(one.media)),
    [root],
  );
  return (
    <Sheet open onClose={onClose} history={false} long title={p(MAKE_ROOM_LABEL)}>
      {files.length === 0 ? (
        <Empty motif="document">{p(NO_FILES_LABEL)}</Empty>
      ) : (
        <LongList className="k-list full" items={files}>
          {({ key, ref, title, media }) => (
            <Row
              key={key}
              title={title}
              note={<FileNote {...media} />}
              start={
                <TileArt
                  plane="elements"
                  name={fileTypeOf(media.mime).icon}
                  source={media.mime.startsWith('image/') ? media.src : undefined}
                  lazy
                />
              }
              onClick={() => onOpen(ref)}
            />
          )}
        </LongList>
      )}
    </Sheet>
  );
}
