import type { CSSProperties } from 'react';
import { isHexColor } from '../base/checks';
import { isDarkPaper } from '../base/colours';
import { PAPER_KEY } from '../content/settings';
import type { Plane } from '../content/vocabulary/planes';
import { readStoredText } from '../shell/stored';

/** The attributes of a page outside the workspace: it is as dark as the workspace was at last. */
export function darkPaper(plane: Plane) {
  const paper = readStoredText(PAPER_KEY);
  if (!paper || !isHexColor(paper) || !isDarkPaper(paper)) return {};
  return { 'data-tone': 'dark', style: { [`--kfw-${plane}-paper`]: paper } as CSSProperties };
}
