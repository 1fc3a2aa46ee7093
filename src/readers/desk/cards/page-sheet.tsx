import { type ReactNode, useContext, useRef } from 'react';
import { magazinePageImage } from '../../../model/pictures/magazine';
import type { PageBox } from '../../../model/records/desk-state';
import { resolveAssetUrl } from '../../../shell/files/assets';
import { PagePicture } from '../../pdf/drawing/page-picture';
import '../../pdf/pdf.css';
import { DeskDrawingContext, useNear } from '../use-near';
import '../page.css';

interface PageSheetProps {
  /** The address of the document; none for the magazine, whose pages are pictures. */
  src: string | undefined;
  page: number;
  /** Draws only this area. */
  area?: PageBox;
  alt: string;
  failure?: ReactNode;
  /** What lies on the page. */
  children?: ReactNode;
}

/** One page of a document, drawn only while it is near the visible area. */
export function PageSheet({ src, page, area, alt, failure = null, children }: PageSheetProps) {
  const place = useRef<HTMLDivElement>(null);
  const isNear = useNear(place);
  const { enlarged } = useContext(DeskDrawingContext);
  return (
    <div ref={place} className="sheet">
      {src === undefined ? (
        <img src={resolveAssetUrl(magazinePageImage(page))} alt={alt} loading="lazy" draggable={false} />
      ) : (
        isNear && <PagePicture key={page} {...{ src, page, area, enlarged, failure }} />
      )}
      {children}
    </div>
  );
}
