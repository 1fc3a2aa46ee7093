/*
 * Holds the state of an open packet: which volume is in sight, which has its reading line open and
 * which PDF is shown. The packet view stays mounted at the bottom and is hidden while something
 * lies above it; the line does the same under a PDF. State is written to a kept form after each
 * render and read back when the reader mounts, where it goes before the volume asked for in the
 * props. Closing runs from the top down, whether by overlay, button or back action.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import type { AtlasVolume } from '../../content/library/volume';
import { selectPacketVolumes } from '../../model/catalogue/library';
import { useLocale } from '../../shell/language/locale';
import { pageStore } from '../../shell/stored';
import { forgetForm, useKeptForm } from '../../ui/fields/use-kept-form';
import { useBackAction } from '../../ui/overlay/back-action';
import { useOverlay } from '../../ui/overlay/use-overlay';
import type { PacketReaderProps } from '../reader-props';
import './packet.css';
import { type PacketDocument, PacketPdf } from './packet-pdf';
import { PacketView } from './packet-view';
import { ReadingLine } from './reading-line';

/** A packet of the library: its volumes on a shelf, one of them on a line, or its PDF. Each lies above the one before. */
export function PacketReader(props: PacketReaderProps) {
  const { packet, compact = false, initialBook, openInitialBook = false, snapshot, backActionRef } = props;
  const { locale } = useLocale();
  const volumes = useMemo(() => selectPacketVolumes(packet, locale, snapshot), [packet, locale, snapshot]);
  const place = `packet:${packet.id}`;
  const { kept, keep } = useKeptForm(place, {}, pageStore);
  // Leaving the reader, or changing to another packet, drops what was kept for the old one.
  useEffect(() => () => forgetForm(place, pageStore), [place]);
  const isRestored = kept.volume !== undefined;
  // Worked out once, on mounting. A kept key wins over `initialBook`, and -1 means that neither is
  // on the shelf.
  const [first] = useState(() => volumes.findIndex(({ key }) => key === (kept.volume ?? initialBook)));
  const [chosen, setChosen] = useState(Math.max(0, first));
  const restored = (view: 'line' | 'pdf') => volumes.find(({ key }) => key === kept[view]);
  // After a restore nothing opens by itself, otherwise a view that was closed before would come
  // back. With `first` at -1 the lookup gives undefined.
  const opened = openInitialBook && !isRestored ? volumes[first] : undefined;
  // A volume asked for opens as a line in the compact reader and as a PDF in the full one.
  const [line, setLine] = useState<AtlasVolume | undefined>(restored('line') ?? (compact ? opened : undefined));
  const [pdf, setPdf] = useState<PacketDocument | undefined>(restored('pdf') ?? (compact ? undefined : opened));
  // Without a list of dependencies this runs after every render, so the kept form follows all
  // three values. Closed views are written too, which replaces their old keys.
  useEffect(() => keep({ volume: volumes[chosen]?.key ?? '', line: line?.key ?? '', pdf: pdf?.key ?? '' }));

  const lineView = useRef<HTMLElement>(null);
  const pdfView = useRef<HTMLElement>(null);
  const closeLine = () => setLine(undefined);
  const closePdf = () => setPdf(undefined);
  useOverlay({ open: line !== undefined, onClose: closeLine, surface: lineView });
  useOverlay({ open: pdf !== undefined, onClose: closePdf, surface: pdfView });
  useBackAction(backActionRef, true, () => {
    // The PDF goes first because it lies on top; a line below it stays open for the next call.
    if (pdf) closePdf();
    else if (line) closeLine();
    // Both values are those of this render, so the answer still tells what was open before the
    // call. False leaves the step back to the caller.
    return pdf !== undefined || line !== undefined;
  });

  return (
    <div className="korvo-packet" data-compact={compact || undefined}>
      <PacketView
        {...{ ...props, compact, volumes }}
        chosen={chosen}
        onChosen={setChosen}
        isHidden={line !== undefined || pdf !== undefined}
        onLine={setLine}
        onPdf={setPdf}
      />
      {line && (
        <ReadingLine
          key={line.key}
          ref={lineView}
          {...{ ...props, compact }}
          volume={line}
          isHidden={pdf !== undefined}
          onBack={closeLine}
          onPdf={() => setPdf(line)}
        />
      )}
      {pdf && (
        <PacketPdf
          key={`pdf:${pdf.key}`}
          ref={pdfView}
          document={pdf}
          compact={compact}
          backTo={line?.title ?? packet.title}
          onBack={closePdf}
        />
      )}
    </div>
  );
}
