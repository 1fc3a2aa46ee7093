import { visitScreens } from './open-screens.mjs';

/**
 * Names each text of the contact sheet's screens that is hard to read on what lies behind it: the contrast is below 4.5 : 1,
 * or 3 : 1 for large letters.
 *
 *   node art/contact-sheet/measure-contrast.mjs [--dark] [--forced] [--wide | --width 320] [--only 'Uhr']
 *
 * Each screen is photographed with its texts and without them. So whatever lies behind a text counts, also photos, and a
 * text that is covered or scrolled away doesn't.
 */
const WITHOUT_TEXTS = `*, ::before, ::after, ::placeholder {
  -webkit-text-fill-color: transparent !important; text-decoration-color: transparent !important; text-shadow: none !important;
  caret-color: transparent !important; transition: none !important;
}`;

await visitScreens(async (page) => {
  const texts = await page.evaluate(findTexts);
  const options = { animations: 'disabled', scale: 'css' };
  const shown = await page.screenshot(options);
  const hidden = await page.screenshot({ ...options, style: WITHOUT_TEXTS });
  const pictures = [shown, hidden].map((picture) => picture.toString('base64'));
  for (const fault of await page.evaluate(measure, { texts, pictures })) console.log(`  ${fault}`);
});

// What follows runs in the page.

function findTexts() {
  const found = [];
  // What lies behind a dialog is shaded.
  const [dialog = document.body] = [...document.querySelectorAll('dialog:modal')].reverse();
  const walker = document.createTreeWalker(dialog, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  while (walker.nextNode()) {
    const node = walker.currentNode;
    if (!node.data.trim()) continue;
    range.selectNodeContents(node);
    add(node.parentElement, node.data, [...range.getClientRects()]);
  }
  for (const field of dialog.querySelectorAll('input:not([type=checkbox], [type=radio], [type=range], [type=color]), textarea, select')) {
    const text = field.value || field.placeholder;
    if (text) add(field, text, [field.getBoundingClientRect()], field.value ? null : '::placeholder');
  }
  return found;

  function add(element, text, boxes, pseudo) {
    // What can't be used now may be pale.
    if (element.closest(':disabled, [aria-disabled="true"]') || isCovered(element, boxes)) return;
    const { color, fontSize, fontWeight } = getComputedStyle(element, pseudo);
    let opacity = 1;
    for (let part = element; part; part = part.parentElement) opacity *= getComputedStyle(part).opacity;
    const size = Number.parseFloat(fontSize);
    const least = size >= 24 || (size >= 18.5 && fontWeight >= 650) ? 3 : 4.5;
    const name = `"${text.trim().replace(/\s+/g, ' ').slice(0, 40)}" ${describe(element)}`;
    found.push({ name, color, opacity, least, boxes: boxes.map(({ x, y, width, height }) => ({ x, y, width, height })) });
  }

  function isCovered(element, [box]) {
    const top = box && document.elementFromPoint(box.x + box.width / 2, box.y + box.height / 2);
    return top && !top.contains(element) && !element.contains(top) && getComputedStyle(element).pointerEvents !== 'none';
  }

  function describe(element) {
    const parts = [element, element.parentElement].filter(Boolean);
    return parts.map((part) => [part.localName, ...part.classList].join('.')).join(' < ');
  }
}

async function measure({ texts, pictures }) {
  const [shown, hidden] = await Promise.all(pictures.map(readPixels));
  const faults = new Set();
  for (const { name, color, opacity, least, boxes } of texts) {
    const [red, green, blue, alpha] = colourOf(color);
    const share = (alpha / 255) * opacity;
    const pixels = boxes.flatMap(pixelsIn).map((at) => {
      const behind = hidden.data.subarray(at, at + 3);
      const ink = [red, green, blue].map((value, index) => value * share + behind[index] * (1 - share));
      // More than this text could change: another one lies above it.
      const isOther = distance(shown.data.subarray(at, at + 3), behind) > distance(ink, behind) + 24;
      return { behind, ink, isOther, contrast: contrastOf(ink, behind) };
    });
    const contrasts = pixels.filter(({ isOther }) => !isOther);
    if (contrasts.length < pixels.length * 0.9) continue;
    // A few pixels of a lively picture do no harm.
    const weak = contrasts.sort((one, other) => one.contrast - other.contrast)[Math.floor(contrasts.length / 5)];
    if (!weak || weak.contrast >= least - 0.05) continue;
    faults.add(`${weak.contrast.toFixed(1)} : 1  ${name}  ${hex(weak.ink)} on ${hex(weak.behind)}`);
  }
  return [...faults];

  async function readPixels(picture) {
    const bytes = Uint8Array.from(atob(picture), (letter) => letter.charCodeAt(0));
    const bitmap = await createImageBitmap(new Blob([bytes]));
    const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d');
    context.drawImage(bitmap, 0, 0);
    return context.getImageData(0, 0, bitmap.width, bitmap.height);
  }

  function colourOf(color) {
    const context = new OffscreenCanvas(1, 1).getContext('2d');
    context.fillStyle = color;
    context.fillRect(0, 0, 1, 1);
    return context.getImageData(0, 0, 1, 1).data;
  }

  /** Where the letters are. */
  function pixelsIn({ x, y, width, height }) {
    const found = [];
    for (let row = Math.max(0, Math.floor(y)); row < Math.min(shown.height, y + height); row++) {
      for (let column = Math.max(0, Math.floor(x)); column < Math.min(shown.width, x + width); column++) {
        const at = (row * shown.width + column) * 4;
        if (distance(shown.data.subarray(at, at + 3), hidden.data.subarray(at, at + 3)) > 24) found.push(at);
      }
    }
    return found.length > 8 ? found : [];
  }

  function distance(one, other) {
    return [0, 1, 2].reduce((sum, part) => sum + Math.abs(one[part] - other[part]), 0);
  }

  function contrastOf(one, other) {
    const [dark, light] = [brightness(one), brightness(other)].sort((first, second) => first - second);
    return (light + 0.05) / (dark + 0.05);
  }

  function brightness(colour) {
    const [red, green, blue] = [...colour].map((value) => {
      const part = value / 255;
      return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
    });
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  }

  function hex(colour) {
    return `#${[...colour].map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;
  }
}
