import { lazyScreen } from '../ui/lazy-screen';

export { type OpenedPdf, usePdf } from './pdf/use-pdf';
export type {
  MagazineReaderProps,
  PacketReaderProps,
  PdfPageCanvasProps,
  PdfViewerProps,
  ReferenceLineProps,
  SpreadsheetPreviewProps,
} from './reader-props';

export const MagazineReader = lazyScreen(() =>
  import('./magazine/magazine-reader').then((module) => module.MagazineReader),
);
