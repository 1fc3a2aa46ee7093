import { fileSizeText } from '../../base/files/file-size';
import type { BoardAsset } from '../../model/board/types';
import { fileSize, fileTypeOf } from '../../model/files/file-type';
import { useLocale } from '../../shell/language/locale';

/** "PDF · 1,8 MB": the second line of a file. */
export function FileNote({ mime, src }: Pick<BoardAsset, 'mime' | 'src'>) {
  const { locale, p } = useLocale();
  return (
    <>
      <bdi>{p(fileTypeOf(mime).label)}</bdi> · <bdi>{fileSizeText(fileSize({ src }), locale)}</bdi>
    </>
  );
}
