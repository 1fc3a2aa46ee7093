/*
 * Draws one page of the magazine with the marks that belong to it. The marks are looked up by the
 * address of the whole PDF, and `PageMarks` gets the page number along with them.
 */
import type { ComponentProps } from 'react';
import { MAGAZINE_PAGE_COUNT, MAGAZINE_PAGE_SIZE, MAGAZINE_PDF_PATH } from '../../content/library/magazine';
import { magazinePageImage } from '../../model/pictures/magazine';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { PageMarks } from '../pdf/marks/page-marks';
import { useMarks } from '../pdf/marks/use-marks';
import { MAGAZINE_LABELS } from './magazine-texts';

interface MagazinePagePictureProps extends ComponentProps<'img'> {
  page: number;
  /** Without its picture it keeps its room and its name. */
  isPictured?: boolean;
}

/**
 * Also used to load neighbouring pages ahead, which helps only while both ask for the same
 * address.
 */
export const pageAddress = (page: number): string => resolveAssetUrl(magazinePageImage(page));

export function MagazinePagePicture({ page, isPictured = true, ...attributes }: MagazinePagePictureProps) {
  const { p } = useLocale();
  const marks = useMarks(resolveAssetUrl(MAGAZINE_PDF_PATH));
  // The fixed attributes follow the spread, so a caller can't replace them. An undefined `src`
  // leaves the attribute out, while size and text remain.
  return (
    <>
      <img
        {...attributes}
        src={isPictured ? pageAddress(page) : undefined}
        alt={`${p(MAGAZINE_LABELS.page)} ${page} / ${MAGAZINE_PAGE_COUNT}`}
        {...MAGAZINE_PAGE_SIZE}
        draggable={false}
      />
      <PageMarks notes={marks} page={page} />
    </>
  );
}
