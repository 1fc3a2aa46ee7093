import { anything, listOf, notBlank, text } from '../../base/checks';
import { refuse } from '../../base/refuse';
import { isRightToLeft } from '../../base/text';
import { isAllowedImageSize } from '../../model/element/text/work-pass';
import { isPictureAddress } from '../../model/tool-records/work-pass-list';
import { layOutPages, PAGE, type PageItem, type TextStyle, type WorkPassPdfInput } from './page-layout';
import { type PdfPageImage, writeWorkPassPdf } from './write-pdf';

const PAPER = '#fbfaf5';
const RULE = '#d5ded1';
const JPEG_QUALITY = 0.91;
const MOST_CHARACTERS = 20_000;
const DECODE_TIME = 15_000;
const LONGEST_IMAGE = 18 * 1024 * 1024;

/** Prints a work pass as a PDF file. */
export async function renderWorkPassPages(typed: WorkPassPdfInput): Promise<Blob> {
  const input = checkInput(typed);
  const picture = input.image === undefined ? undefined : await loadPreviewImage(input.image);
  const canvas = document.createElement('canvas');
  try {
    canvas.width = PAGE.width;
    canvas.height = PAGE.height;
    const context = canvas.getContext('2d') ?? refuse('workpass-pdf-canvas');
    const measureIn = (style: TextStyle) => {
      context.font = fontOf(style);
      return (line: string) => {
        context.font = fontOf(style);
        return context.measureText(line).width;
      };
    };
    const layout = layOutPages(input, measureIn, picture && { width: picture.width, height: picture.height });
    const pages: PdfPageImage[] = [];
    // One canvas serves all pages, so each is encoded before the next is drawn.
    for (const page of layout) {
      drawPage(context, page, input.rtl === true, picture);
      pages.push({ bytes: await canvasToJpeg(canvas), width: PAGE.width, height: PAGE.height });
    }
    return new Blob([writeWorkPassPdf(pages)], { type: 'application/pdf' });
  } finally {
    // Gives the memory back at once.
    picture?.close();
    canvas.width = 1;
    canvas.height = 1;
  }
}

const fontOf = ({ size, bold }: TextStyle): string =>
  `${bold ? 600 : 400} ${size}px system-ui, "Noto Sans Arabic", "Noto Naskh Arabic", sans-serif`;

function drawPage(
  context: CanvasRenderingContext2D,
  items: readonly PageItem[],
  fromRight: boolean,
  picture: ImageBitmap | undefined,
): void {
  context.fillStyle = PAPER;
  context.fillRect(0, 0, PAGE.width, PAGE.height);
  context.textBaseline = 'top';
  context.textAlign = fromRight ? 'right' : 'left';
  const anchor = fromRight ? PAGE.width - PAGE.margin : PAGE.margin;
  for (const item of items) {
    if (item.kind === 'text') {
      context.font = fontOf(item.style);
      context.fillStyle = item.style.color;
      // Checksums and Latin names keep their direction.
      context.direction = isRightToLeft(item.text) ? 'rtl' : 'ltr';
      context.fillText(item.text, anchor, item.y);
    } else if (item.kind === 'rule') {
      context.fillStyle = RULE;
      context.fillRect(PAGE.margin, item.y, PAGE.width - 2 * PAGE.margin, 2);
    } else if (picture) {
      context.drawImage(picture, item.x, item.y, item.width, item.height);
    }
  }
}

async function canvasToJpeg(canvas: HTMLCanvasElement): Promise<Uint8Array<ArrayBuffer>> {
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', JPEG_QUALITY));
  return new Uint8Array(await (blob ?? refuse('workpass-pdf-canvas')).arrayBuffer());
}

/** Decodes the picture of a work pass, and refuses one that is too large for a phone. */
export async function loadPreviewImage(address: string): Promise<ImageBitmap> {
  const isPicture = address.length <= LONGEST_IMAGE && isPictureAddress(address);
  if (!isPicture) refuse('workpass-pdf-image');
  const image = new Image();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(reject, DECODE_TIME);
  });
  try {
    image.src = address;
    await Promise.race([image.decode(), tooLate]);
    const { naturalWidth, naturalHeight } = image;
    if (!isAllowedImageSize(naturalWidth, naturalHeight)) refuse('workpass-pdf-image');
    return await createImageBitmap(image);
  } catch {
    return refuse('workpass-pdf-image');
  } finally {
    clearTimeout(timer);
    image.removeAttribute('src');
  }
}

const FIELDS = 'workpass-pdf-fields';

function checkInput(typed: WorkPassPdfInput): WorkPassPdfInput {
  let characters = 0;
  const read = (value: string, max: number, isRequired = false): string => {
    if (!(isRequired ? notBlank(max) : text(max))(value)) refuse('workpass-pdf-text');
    const clean = value.replace(/\r\n?/g, '\n');
    characters += clean.length;
    return clean;
  };
  const title = read(typed.title, 200, true);
  const subtitle = read(typed.subtitle ?? '', 500);
  const note = read(typed.note ?? '', 2000);
  if (!listOf(anything, 40)(typed.fields) || !listOf(anything, 24)(typed.steps ?? [])) refuse(FIELDS);
  const fields = typed.fields.map(({ label, value }) => ({ label: read(label, 140, true), value: read(value, 4000) }));
  const steps = typed.steps?.map((step) => ({ title: read(step.title, 140, true), body: read(step.body, 4000) }));
  if (characters > MOST_CHARACTERS) refuse('workpass-pdf-text');
  return { ...typed, title, subtitle, note, fields, steps };
}
