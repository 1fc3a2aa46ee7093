const channels = (hex) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16));
const toHex = (values) => `#${values.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;

/** Relative luminance, from 0 (black) to 1 (white). */
function luminance(hex) {
  const [red, green, blue] = channels(hex).map((value) => {
    const share = value / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Headings have the colour of the cover, as dark as it must be to be read on white. */
export function coloursOf(cover) {
  const plain = { ink: '#1f2523', faint: '#6f746f' };
  if (!cover) return { ...plain, accent: '#203f35' };
  let accent = luminance(cover.ground) < 0.3 ? cover.ground : cover.spine;
  while (1.05 / (luminance(accent) + 0.05) < 6) accent = toHex(channels(accent).map((value) => value * 0.92));
  return { ...plain, accent };
}
