import { type Locale, localizedText, textForLocale } from '../../base/languages';
import { timeFormats } from '../../base/time-formats';

const PHOTO = localizedText('Foto', 'Photo', 'Photo', 'صورة', 'Fotoğraf', 'Foto');
const RECORDING = localizedText('Aufnahme', 'Recording', 'Enregistrement', 'تسجيل', 'Kayıt', 'Grabación');

/** What else people call a recording, in all languages, for searching it. */
export const RECORDING_WORDS: readonly string[] = [
  'Sprachnotiz',
  'Tonaufnahme',
  'Diktat',
  'Voice note',
  'Recording',
  'Note vocale',
  'Enregistrement',
  'ملاحظة صوتية',
  'تسجيل صوتي',
  'Sesli not',
  'Ses kaydı',
  'Nota de voz',
  'Grabación',
];

/** The names of the files that the app's own camera and microphone make: a photo's has its time as text. */
const CAPTURED = /^Plexa-(?:(\d{4}-\d\d-\d\dT\d\d)-(\d\d)-\d\d-\d{3}Z\.png|(\d{13})\.(?:m4a|ogg|webm))$/;

/** Whether the title is still the file name of a photo or a recording that was made in the app. */
export const isCapturedTitle = (title: string): boolean => CAPTURED.test(title);

/** Whether a file was recorded with the app's microphone. */
export const isRecording = (name: string): boolean => CAPTURED.exec(name)?.[3] !== undefined;

/** What people read in place of such a file name, as in "Foto 26.12.2026, 09:34". */
export function capturedTitle(title: string, locale: Locale): string | undefined {
  const [match, hour, minute, milliseconds] = CAPTURED.exec(title) ?? [];
  const time = milliseconds ? Number(milliseconds) : Date.parse(`${hour}:${minute}Z`);
  if (!match || Number.isNaN(time)) return undefined;
  return `${textForLocale(milliseconds ? RECORDING : PHOTO, locale)} ${timeFormats(locale).moment.format(time)}`;
}
