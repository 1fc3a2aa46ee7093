/*
 * Shows a page that was saved from a work, either alone with its marks or inside the whole work.
 * The source is resolved from the board and the saved element, and its address is made relative
 * when it begins with the site's own origin and a slash. From the page, a button switches to the
 * PDF viewer and back. A mark begun in the viewer opens a MarkingReader on that page, provided the
 * work is still an element of the board.
 */
import { useState } from 'react';
import { SITE_ORIGIN } from '../../../content/settings';
import type { BoardDocument } from '../../../model/board/types';
import { type PageSource, resolvePageSource } from '../../../model/desk/pdf-pages';
import { findElement } from '../../../model/edit/element-index';
import type { ElementStandard } from '../../../model/records/element-standard';
import { resolveAssetUrl } from '../../../shell/files/assets';
import { useLocale } from '../../../shell/language/locale';
import type { ProjectAccess } from '../../../ui/project-access';
import { PageMarks } from '../../pdf/marks/page-marks';
import { useMarks } from '../../pdf/marks/use-marks';
import { PdfViewer } from '../../pdf/pdf-viewer';
import { PageSheet } from '../cards/page-sheet';
import '../page.css';
import { MarkingReader } from './marking-reader';
import { SAVE_PAGE_LABELS as LABELS } from './save-page-labels';

/** Works that the app carries itself are loaded from there. */
export const pageSourceUrl = ({ src }: Pick<PageSource, 'src'>): string =>
  resolveAssetUrl(src.startsWith(`${SITE_ORIGIN}/`) ? src.slice(SITE_ORIGIN.length) : src);

/** The single page of a saved page. */
export function SavedPageLeaf({ source, title }: { source: PageSource; title: string }) {
  const { p } = useLocale();
  const { magazine, page } = source;
  // Used for the sheet and for the marks alike, and built as for the PDF viewer below, so they
  // refer to the work by one address.
  const src = pageSourceUrl(source);
  const marks = useMarks(src);
  // A magazine page gets no file address, only its number, while its marks are still looked up by
  // address.
  return (
    <PageSheet
      src={magazine ? undefined : src}
      page={page}
      alt={`${p(LABELS.page)} ${page}`}
      failure={<p role="status">{title}</p>}
    >
      <PageMarks notes={marks} page={page} />
    </PageSheet>
  );
}

interface DeskPageElementProps {
  root: BoardDocument;
  /**
   * Needed only for marking, to which it is passed on.
   */
  project: ProjectAccess;
  /** The element of the saved page. */
  standard: ElementStandard;
  /**
   * Stands in for the name of the work when the source has none, and for the page itself when that
   * can't be shown.
   */
  title: string;
}

/** A saved page as an opened element, with a button to the whole work. */
export function DeskPageElement({ root, project, standard, title }: DeskPageElementProps) {
  const { p } = useLocale();
  const [isWorkOpen, setWorkOpen] = useState(false);
  // The page that the viewer has reported for marking; undefined keeps the MarkingReader closed.
  const [markedPage, setMarkedPage] = useState<number>();
  // Resolved anew on each render, so a change of the board counts at once. The hooks have to stay
  // above the early return.
  const source = resolvePageSource(root, standard);
  if (!source) return <p role="alert">{p(LABELS.unavailable)}</p>;
  const { page, title: work } = source;
  const { sourceRef } = standard;
  // Without its element on the board, the work can still be read, but not marked. If the element
  // disappears meanwhile, an open MarkingReader goes too.
  const isThere = sourceRef && findElement(root, sourceRef) !== undefined;
  return (
    <div className="desk-page-element" data-work={isWorkOpen || undefined}>
      {isWorkOpen ? (
        <PdfViewer
          src={pageSourceUrl(source)}
          title={work || title}
          initialPage={page}
          onMark={isThere ? setMarkedPage : undefined}
        />
      ) : (
        <figure>
          <SavedPageLeaf source={source} title={title} />
          <figcaption className="k-small">
            {work && (
              <>
                <bdi>{work}</bdi> ·{' '}
              </>
            )}
            {p(LABELS.page)} {page}
          </figcaption>
        </figure>
      )}
      <button type="button" className="k-button quiet" onClick={() => setWorkOpen(!isWorkOpen)}>
        {p(isWorkOpen ? LABELS.returnToPage : LABELS.openWork)}
      </button>
      {isThere && markedPage !== undefined && (
        <MarkingReader
          {...{ root, project }}
          element={sourceRef}
          page={markedPage}
          onClose={() => setMarkedPage(undefined)}
        />
      )}
    </div>
  );
}
