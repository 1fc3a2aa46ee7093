import { type LocalizedText, localizedText } from '../../base/languages';
import { ELEMENT_KIND_LABELS } from '../texts/kinds/element-kind-labels';
import { MEDIA_KIND_LABELS } from '../texts/kinds/media-kind-labels';

export interface FileType {
  /** The common name of the file type. */
  label: LocalizedText;
  /** The system icon for files without a picture. */
  icon: string;
}

const PDF: FileType = { label: MEDIA_KIND_LABELS.pdf, icon: 'document' };
const WRITING: FileType = { label: ELEMENT_KIND_LABELS.text, icon: 'document' };
const PLAIN_TEXT: FileType = { label: ELEMENT_KIND_LABELS.text, icon: 'note' };
const TABLE: FileType = {
  label: localizedText('Tabelle', 'Spreadsheet', 'Tableur', 'جدول', 'Tablo', 'Hoja de cálculo'),
  icon: 'data',
};
const SLIDES: FileType = {
  label: localizedText('Präsentation', 'Presentation', 'Présentation', 'عرض تقديمي', 'Sunum', 'Presentación'),
  icon: 'document',
};
const ARCHIVE: FileType = {
  label: localizedText('Archiv', 'Archive', 'Archive', 'أرشيف', 'Arşiv', 'Archivo comprimido'),
  icon: 'package',
};

export const OTHER_FILE: FileType = { label: ELEMENT_KIND_LABELS.data, icon: 'data' };

/** File types by the beginning of their MIME type; the first match wins. */
export const FILE_TYPES: readonly (readonly [beginning: string, type: FileType])[] = [
  ['application/pdf', PDF],
  ['image/', { label: ELEMENT_KIND_LABELS.image, icon: 'image' }],
  ['video/', { label: ELEMENT_KIND_LABELS.video, icon: 'video' }],
  ['audio/', { label: ELEMENT_KIND_LABELS.audio, icon: 'audio' }],
  ['text/csv', TABLE],
  ['application/vnd.ms-excel', TABLE],
  ['application/vnd.openxmlformats-officedocument.spreadsheetml', TABLE],
  ['application/vnd.oasis.opendocument.spreadsheet', TABLE],
  ['application/vnd.ms-powerpoint', SLIDES],
  ['application/vnd.openxmlformats-officedocument.presentationml', SLIDES],
  ['application/vnd.oasis.opendocument.presentation', SLIDES],
  ['application/msword', WRITING],
  ['application/vnd.openxmlformats-officedocument.wordprocessingml', WRITING],
  ['application/vnd.oasis.opendocument.text', WRITING],
  ['application/rtf', WRITING],
  ['text/rtf', WRITING],
  ['text/', PLAIN_TEXT],
  ['application/zip', ARCHIVE],
  ['application/x-zip', ARCHIVE],
];
