import { integerIn, text } from '../../base/checks';
import { readDataUrl } from '../../base/files/base64';
import { sha256Hex } from '../../base/files/sha256';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { WORK_PASS_MAX_BYTES, type WorkPassOriginal } from '../../model/element/text/work-pass';
import { TOOL_PICTURE_TYPES, type ToolAsset } from '../../model/tool-records/tool-result';
import { loadPreviewImage } from './render-pages';

const LARGEST_PREVIEW = 10 * 1024 * 1024;

/** The fingerprint of a work's own file. */
export async function digestOriginal(file: File): Promise<WorkPassOriginal> {
  const { name, type, size } = file;
  if (!integerIn(1, WORK_PASS_MAX_BYTES)(size) || !text(250, 1)(name)) refuse('dopus-file');
  const bytes = new Uint8Array(await file.arrayBuffer());
  if (bytes.length !== size) refuse('dopus-file');
  return { name, mime: cutText(type || 'application/octet-stream', 120), size, sha256: await sha256Hex(bytes) };
}

/** Reads a work's own file: its fingerprint, and a preview if it is a picture of moderate size. */
export async function readWorkFile(file: File): Promise<{ original: WorkPassOriginal; preview?: ToolAsset }> {
  const original = await digestOriginal(file);
  if (file.size > LARGEST_PREVIEW || !TOOL_PICTURE_TYPES.includes(file.type)) return { original };
  const src = await readDataUrl(file);
  const picture = await loadPreviewImage(src).catch(() => refuse('dopus-preview'));
  picture.close();
  return { original, preview: { name: file.name, mime: file.type, src } };
}
