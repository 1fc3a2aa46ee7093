/*
 * Turns the materials and symbols of a line into elements, choosing the form by the type of the
 * asset. A PDF goes through `ReaderLayerDetails`, so its open state is kept under `layerKey`, and
 * the full viewer exists only while it is unfolded. Until then a thumbnail stands in the summary,
 * and that too waits until it is close to the viewport.
 */
import { useEffect, useRef, useState } from 'react';
import { ownValue } from '../../../base/lookup';
import { isPicture, type ResolvedMaterial } from '../../../model/lines/line-reference';
import type { PublishedBlock } from '../../../model/lines/published-line';
import { PdfViewer } from '../../../readers';
import { resolveAssetUrl } from '../../../shell/files/assets';
import { useLocale } from '../../../shell/language/locale';
import { safeUrl } from '../../safe-url';
import { LINE_READER_LABELS } from '../reader-texts';
import { ReaderLayerDetails } from './reader-layers';

interface PublishedMaterialFigureProps {
  material: ResolvedMaterial;
  /** For a PDF, which opens as a nested view. */
  layerKey: string;
  /**
   * On unless switched off. The intro passes false because it prints the description itself, next
   * to the figure.
   */
  showDescription?: boolean;
}

/** A picture, a PDF that unfolds, or a link to any other file. */
export function PublishedMaterialFigure({ material, layerKey, showDescription = true }: PublishedMaterialFigureProps) {
  const { title, description, asset } = material;
  // Without a usable address none of the three forms below applies, and only the title is shown as
  // text.
  const url = safeUrl(asset.url);
  const isPdf = asset.mimeType === 'application/pdf';
  return (
    <figure className="line-material">
      {url && isPicture(asset) && <img src={url} alt={title} loading="lazy" draggable={false} />}
      {url && isPdf && <PublishedPdfMaterial title={title} url={url} layerKey={layerKey} />}
      {url && !isPicture(asset) && !isPdf && (
        <a href={url} target="_blank" rel="noopener noreferrer" dir="auto">
          {title} <span data-turn>↗</span>
        </a>
      )}
      {!url && <span dir="auto">{title}</span>}
      {showDescription && description && <figcaption dir="auto">{description}</figcaption>}
    </figure>
  );
}

interface PublishedPdfMaterialProps {
  title: string;
  url: string;
  layerKey: string;
}

/**
 * The summary is a function because it depends on the open state. The thumbnail is unmounted while
 * the viewer is open, and after closing it mounts anew and observes its place again.
 */
function PublishedPdfMaterial({ title, url, layerKey }: PublishedPdfMaterialProps) {
  const { p } = useLocale();
  return (
    <ReaderLayerDetails
      className="line-pdf"
      layerKey={layerKey}
      summary={(isOpen) => (
        <span className="k-row">
          {!isOpen && <PdfThumbnail title={title} url={url} />}
          <span>
            <span className="k-small">{p(LINE_READER_LABELS.openPdf)}</span>
            <b>
              <bdi>{title}</bdi>
            </b>
          </span>
        </span>
      )}
    >
      <div className="viewer">
        <PdfViewer src={url} title={title} />
      </div>
      <a href={url} target="_blank" rel="noopener noreferrer">
        PDF <span data-turn>↗</span>
      </a>
    </ReaderLayerDetails>
  );
}

/** Only drawn when it is almost in sight: a line may have many PDFs. */
function PdfThumbnail({ title, url }: Pick<PublishedPdfMaterialProps, 'title' | 'url'>) {
  const place = useRef<HTMLSpanElement>(null);
  // Goes from false to true once and never back, so a drawn thumbnail stays when it is scrolled
  // out of sight.
  const [isNear, setIsNear] = useState(false);
  useEffect(() => {
    const observer = new IntersectionObserver(
      (entries) => {
        // The observer also reports once at the start, usually for places still out of sight. Such
        // reports must not start the drawing.
        if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
        observer.disconnect();
        setIsNear(true);
      },
      { rootMargin: '100px' },
    );
    // The span is rendered in both states, so the ref is already set when the effect runs.
    observer.observe(place.current!);
    // Covers unmounting before the thumbnail came near. Disconnecting a second time does no harm.
    return () => observer.disconnect();
  }, []);
  return (
    <span ref={place} className="k-art" aria-hidden="true">
      {isNear ? <PdfViewer src={url} title={title} thumbnail /> : 'PDF'}
    </span>
  );
}

/**
 * File names by symbol. The endings differ, so the name cannot be built from the key.
 */
const BLOCK_SYMBOL_IMAGES: Readonly<Record<string, string>> = {
  element: 'element.webp',
  structure: 'structure.webp',
  center: 'center.webp',
  network: 'network.png',
  knowledge: 'knowledge.webp',
};

/** The picture of a block of the kind "symbol". */
export function BlockSymbol({ block }: { block: PublishedBlock }) {
  const file = ownValue(BLOCK_SYMBOL_IMAGES, block.symbol ?? '');
  // A block without a symbol, or with one that is not in the table, shows no picture.
  if (!file) return null;
  const source = resolveAssetUrl(`/plexa/assets/icons-574/${file}`);
  return <img className="line-symbol k-ink" src={source} alt="" loading="lazy" draggable={false} />;
}
