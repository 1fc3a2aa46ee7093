/*
 * Offers the readers' screens to the rest of the program while keeping their code out of the first
 * load. Each screen is handed to `lazyScreen` as a function around its own `import()`, so
 * evaluating this module doesn't by itself pull in a reader. The `.then` picks one named export,
 * because the screens aren't taken as default exports. The type export is erased when compiled and
 * loads nothing. A static import of one of these modules elsewhere would tie it to the importing
 * code again.
 */
import { lazyScreen } from '../ui/lazy-screen';

export type { WorkspaceActionRequest } from './desk/reading-desk';
export const PdfViewer = lazyScreen(() => import('./pdf/pdf-viewer').then((module) => module.PdfViewer));
export const PdfDisclosure = lazyScreen(() => import('./pdf/pdf-disclosure').then((module) => module.PdfDisclosure));
export const PdfPageCanvas = lazyScreen(() =>
  import('./pdf/drawing/pdf-page-canvas').then((module) => module.PdfPageCanvas),
);
export const MagazineReader = lazyScreen(() =>
  import('./magazine/magazine-reader').then((module) => module.MagazineReader),
);
export const SpreadsheetPreview = lazyScreen(() =>
  import('./sheets/spreadsheet-preview').then((module) => module.SpreadsheetPreview),
);
export const SaveFileButton = lazyScreen(() =>
  import('./sheets/save-file-button').then((module) => module.SaveFileButton),
);
export const ReadingDeskView = lazyScreen(() =>
  import('./desk/reading-desk-view').then((module) => module.ReadingDeskView),
);
/**
 * The name differs from that of its module, `saved-page`, so renaming either one means changing
 * this line.
 */
export const DeskPageElement = lazyScreen(() =>
  import('./desk/page/saved-page').then((module) => module.DeskPageElement),
);
export const MarkingReader = lazyScreen(() =>
  import('./desk/page/marking-reader').then((module) => module.MarkingReader),
);
export const SourceOrderView = lazyScreen(() =>
  import('./sources/source-order-view').then((module) => module.SourceOrderView),
);
export const SourceContents = lazyScreen(() =>
  import('./sources/source-details').then((module) => module.SourceContents),
);
export const SourcesSheet = lazyScreen(() => import('./sources/sources-sheet').then((module) => module.SourcesSheet));
export const PacketReader = lazyScreen(() => import('./packet/packet-reader').then((module) => module.PacketReader));
export const ReferenceLine = lazyScreen(() =>
  import('./reference-line/reference-line').then((module) => module.ReferenceLine),
);
