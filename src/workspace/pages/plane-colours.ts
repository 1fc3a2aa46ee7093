import { isDarkPaper } from '../../base/colours';
import { PAPER_KEY } from '../../content/settings';
import { PLANES, type Plane } from '../../content/vocabulary/planes';
import { writeStoredText } from '../../shell/stored';
import type { PlaneColours } from '../../shell/workspace-records';

/** Sets the colour of the document, which is visible beside pages, while a keyboard opens, and when the app starts. */
export function setPageColour(colour: string): void {
  document.documentElement.style.backgroundColor = colour;
  writeStoredText(PAPER_KEY, colour);
}

export const toneOf = (colour: string): 'dark' | 'light' => (isDarkPaper(colour) ? 'dark' : 'light');

/** CSS variables and attributes for the background colours. Bars use the tone of the current page, `own` is its colour. */
export function planeColourAttributes(colours: PlaneColours, own?: { plane: Plane; paper: string }) {
  const papers = PLANES.map((plane) => [`--kfw-${plane}-paper`, colours[plane]]);
  const tones = PLANES.map((plane) => [`data-${plane}-tone`, toneOf(colours[plane])]);
  return {
    style: { ...Object.fromEntries(papers), ...(own && { '--paper': own.paper }) },
    ...Object.fromEntries(tones),
    ...(own && { [`data-${own.plane}-tone`]: toneOf(own.paper), 'data-paper': 'own' }),
  };
}
