export { type OpenedPdf, usePdf } from './pdf/use-pdf';
export type {
  MagazineReaderProps,
  PacketReaderProps,
  PdfPageCanvasProps,
  PdfViewerProps,
  ReferenceLineProps,
  SpreadsheetPreviewProps,
} from './reader-props';
