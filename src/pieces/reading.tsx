/*
 * Opens the readers on sample content, each section with its own state for what is open. The
 * readers are controlled from here: their callbacks change that state, fail on purpose or do
 * nothing. The PDF section needs no button, since it draws one generated document in several forms
 * side by side.
 */
import { useState } from 'react';
import { LIBRARY_PACKETS, type LibraryPacket } from '../content/library/packets';
import { MagazineReader, PacketReader, PdfPageCanvas, PdfViewer, ReferenceLine } from '../readers';
import { usePdf } from '../readers/pdf/use-pdf';
import { pdfAddress } from '../testing/make-pdf';
import { Modal } from '../ui/overlay/modal';
import { SmallDesk } from './desk-miniature';
import { Specimen, useSample } from './specimen';

/** Readers in the form in which screens use them. */
export function Reading() {
  return (
    <>
      <Magazine />
      <Packets />
      <Lines />
      <Papers />
      <SmallDesk />
    </>
  );
}

/**
 * The reader is mounted only while it is open, so it starts afresh each time. Its onHome always
 * rejects with 'limit', which shows how the reader deals with a refusal.
 */
function Magazine() {
  const sampleText = useSample();
  const [isOpen, setIsOpen] = useState(false);
  // Kept outside the reader, so that it survives closing: once something was ordered, the reader
  // opens as collected from then on.
  const [collected, setCollected] = useState(false);
  return (
    <Specimen id="magazine" title={sampleText('Magazin', 'المجلة')}>
      <button type="button" className="k-button quiet" onClick={() => setIsOpen(true)}>
        Sittra
      </button>
      {isOpen && (
        <MagazineReader
          onClose={() => setIsOpen(false)}
          onOrder={() => setCollected(true)}
          onHome={() => Promise.reject(new Error('limit'))}
          onSchedule={() => {}}
          collected={collected}
        />
      )}
    </Specimen>
  );
}

/** In full, and in the compact form that the atlas shows as the details of a hit. */
function Packets() {
  const sampleText = useSample();
  // Packet and form sit in one object, so they change together and a compact view does not carry
  // over to the next packet. The empty object means closed: without a packet the modal is shut and
  // no reader is rendered. In the compact form the reader also gets no openLine.
  const [{ packet, compact }, setShown] = useState<{ packet?: LibraryPacket; compact?: boolean }>({});
  const close = () => setShown({});
  return (
    <Specimen id="packets" title={sampleText('Buchpakete', 'حزم الكتب')}>
      {LIBRARY_PACKETS.map((one) => (
        <div key={one.id} className="flow">
          <button type="button" className="k-button quiet" onClick={() => setShown({ packet: one })}>
            {one.title}
          </button>
          <button type="button" className="k-button quiet" onClick={() => setShown({ packet: one, compact: true })}>
            {one.title} · {sampleText('kompakt', 'مختصر')}
          </button>
        </div>
      ))}
      <Modal open={packet !== undefined} onClose={close} className="k k-screen" label="Paket">
        {packet && (
          <PacketReader
            packet={packet}
            compact={compact}
            openLine={compact ? undefined : () => {}}
            onOpenClip={() => {}}
            onTake={() => {}}
            onInstall={() => {}}
            onBack={close}
          />
        )}
      </Modal>
    </Specimen>
  );
}

/** The line closes towards the button that opened it. */
function Lines() {
  const sampleText = useSample();
  // Keeps the button itself next to the id, because the line needs the element to close towards.
  // It is taken from currentTarget, which is the button even if the click landed on something
  // inside it. Undefined means that no line is open.
  const [line, setLine] = useState<{ id: string; target: Element }>();
  return (
    <Specimen id="lines" title={sampleText('Leselinien', 'خطوط القراءة')}>
      {['tutorial', 'ruv', 'stein-und-weg'].map((id) => (
        <button
          key={id}
          type="button"
          className="k-button quiet"
          onClick={({ currentTarget }) => setLine({ id, target: currentTarget })}
        >
          Line {id}
        </button>
      ))}
      {line && <ReferenceLine {...line} onTake={() => {}} onClose={() => setLine(undefined)} />}
    </Specimen>
  );
}

/**
 * Built once when the module loads, so that all uses share one address and no render makes a new
 * one. Of the eight pages, those at 2 and 5, titled Seite 3 and Seite 6, get the landscape size;
 * for the others the condition is false, and spreading false adds nothing.
 */
const PAPER = pdfAddress(
  Array.from({ length: 8 }, (_, at) => ({ text: `Seite ${at + 1}`, ...(at % 3 === 2 && { width: 842, height: 595 }) })),
);

/** A PDF as a cover, as a single page, within a document that the caller holds open, and as something broken. */
function Papers() {
  const say = useSample();
  // The document is held here and lent to the canvas, which is left out until loading has
  // delivered one.
  const { document } = usePdf(PAPER);
  return (
    <Specimen id="papers" title={say('Seiten aus PDFs', 'صفحات PDF')}>
      <div className="flow papers">
        <PdfViewer src={PAPER} title={say('Umschlag', 'الغلاف')} thumbnail />
        <PdfViewer src={PAPER} onlyPage initialPage={3} />
        <div>{document && <PdfPageCanvas document={document} page={2} />}</div>
        <PdfViewer src="data:application/pdf;base64," thumbnail />
      </div>
    </Specimen>
  );
}
