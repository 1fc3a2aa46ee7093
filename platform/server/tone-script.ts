import { PAPER_KEY } from '../../src/content/settings';

/**
 * Makes a page dark for people whose workspace is dark, before anything is painted. The sum is the luminance, nearly as
 * `isDarkPaper` has it.
 */
export const TONE_SCRIPT = `{
const paper = localStorage.getItem('${PAPER_KEY}');
if (/^#[0-9a-f]{6}$/i.test(paper)) {
  const [red, green, blue] = [1, 3, 5].map((at) => (parseInt(paper.slice(at, at + 2), 16) / 255) ** 2.2);
  if (0.2126 * red + 0.7152 * green + 0.0722 * blue < 0.18) {
    document.body.dataset.tone = 'dark';
    document.body.style.setProperty('--kfw-atlas-paper', paper);
  }
}
}`;
