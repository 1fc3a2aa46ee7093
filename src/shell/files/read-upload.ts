import { type PreparedFile, prepareFile } from '../../model/files/prepare-file';
import { pageLocale } from '../language/page-locale';
import { readPdf } from '../pdf/read-pdf';

/** Reads a file that the person adds, with the dates and amounts in it. All files become elements this way. */
export const readUpload = (file: File): Promise<PreparedFile> => prepareFile(file, readPdf, { locale: pageLocale() });
