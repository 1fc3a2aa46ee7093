import type { HTMLAttributes, ReactNode, RefObject } from 'react';
import type { LibraryPacket } from '../content/library/packets';
import type { AtlasVolume } from '../content/library/volume';
import type { BoardAsset } from '../model/board/types';
import type { PDFDocumentProxy } from '../shell/pdf/open-pdf';

export interface PdfViewerProps {
  /** A data URL, or an address that was resolved with `resolveAssetUrl`. */
  src: string;
  title?: string;
  /** Shows only page 1, without controls. */
  thumbnail?: boolean;
  /** Shows only the pages and a counter. */
  simple?: boolean;
  /** Defaults to the stored page. */
  initialPage?: number;
  /** Shows nothing but `initialPage`. */
  onlyPage?: boolean;
  /** Pages are turned sideways. Defaults to `simple`. */
  horizontal?: boolean;
  /** Opens the page in view where a part of it can be marked and kept. */
  onMark?(page: number): void;
}

export interface PdfDisclosureProps {
  /** As for the viewer. */
  src: string;
  title: string;
  initialPage?: number;
  onMark?(page: number): void;
}

export interface PdfPageCanvasProps {
  document: PDFDocumentProxy;
  /** Starts at 1. */
  page: number;
  /** What lies on the page. */
  children?: ReactNode;
}

export interface SpreadsheetPreviewProps {
  asset: BoardAsset;
  /** The sheet and row to open: the locator of a `FilePart`, or a text such as "Januar, Zeile 12". */
  locator?: string;
}

export interface MagazineReaderProps {
  onClose(): void;
  /** The caller keeps the reader's entry in the history. */
  history?: false;
  /** Files the magazine into the current category. This and the next two may take a while and may fail. */
  onOrder(): unknown;
  onHome(): unknown;
  /** The moment as ISO text in UTC. */
  onSchedule(moment: string): unknown;
  onOffline?(): void;
  /** The first zoom stage: 0 to 3. */
  initialStage?: number;
  /** Hides the way to the other stages. */
  bookOnly?: boolean;
  categoryName?: string;
  /** Whether it is filed already; `false` makes the save button file it at once. */
  collected?: boolean;
}

export interface ReferenceLineProps {
  /** A packet's id, or "tutorial". */
  id: string;
  onClose(): void;
  /** The picture from which the line was opened and onto which it folds back. */
  target?: Element | null;
  /** Takes the packet or the open document. */
  onTake?(atlasId: string): void;
  /** A hidden line stays mounted. */
  visible?: boolean;
  /** The line lies inside a page of the workspace, where a swipe still leads to the next plane. */
  allowPlaneSwipe?: boolean;
  /** The caller's press and hold, for the cover and the title of a packet. */
  personalHold?(lineId: string): HTMLAttributes<HTMLElement> | undefined;
  /** The caller has already made an entry in the history. */
  atlasHistoryEntry?: boolean;
  /** Taking a packet opens it in the order. */
  takeToOrder?: boolean;
}

export interface PacketReaderProps {
  packet: LibraryPacket;
  /** Opens the packet's reference line out of the pressed button. */
  openLine?(button: HTMLElement): void;
  onOpenClip?(conceptId: string): void;
  /** Icons instead of labelled buttons. */
  compact?: boolean;
  /** The key of a volume. */
  initialBook?: string;
  openInitialBook?: boolean;
  showProjectExtras?: boolean;
  includeHomepage?: boolean;
  backLabel?: string;
  /** Only the volumes with these atlas ids. */
  snapshot?: readonly string[];
  onTake?(volume: AtlasVolume): void;
  onDesk?(volume: AtlasVolume): void;
  onInstall?(): void;
  installLabel?: string;
  onBack?(): void;
  /** Receives a function that closes what is open inside, and tells whether there was anything. */
  backActionRef?: RefObject<(() => boolean) | null>;
  busy?: boolean;
}
