import { isHexColor } from '../../base/checks';
import { clamp } from '../../base/clamp';
import { cutText } from '../../base/text';
import type { BoardNode } from '../board/types';
import {
  FURTHEST_SECTION,
  type LineWebsite,
  type LineWebsiteSection,
  LONGEST_SECTION_TITLE,
  SECTION_WIDTH,
} from '../records/line-website';

/** The initial web page of an element. */
export function defaultLineWebsite({ text: title, fill }: BoardNode, body: string): LineWebsite {
  return {
    screens: 2,
    background: isHexColor(fill) ? fill : '#fffaf3',
    sections: [
      { id: 'line-title', kind: 'text', title: cutText(title, LONGEST_SECTION_TITLE), body, x: 7, y: 5, width: 86 },
    ],
  };
}

/** Places the sections below each other in one column. */
export function restackLineSections(website: LineWebsite): LineWebsite {
  const { length } = website.sections;
  const sections = website.sections.map((section, i) => ({ ...section, x: 7, y: 4 + (i * 88) / length, width: 86 }));
  return { ...website, sections };
}

/** Adds a section below the others. */
export function addLineSection(
  website: LineWebsite,
  id: string,
  kind: LineWebsiteSection['kind'],
  title: string,
): LineWebsite {
  const { sections } = website;
  const y = Math.min(90, 4 + sections.length * 12);
  return { ...website, sections: [...sections, { id, kind, title, body: '', x: 7, y, width: 86 }] };
}

/** Changes a section. It stays inside the page, whatever its new width or place. */
export function changeLineSection(
  website: LineWebsite,
  id: string,
  changes: Partial<Omit<LineWebsiteSection, 'id'>>,
): LineWebsite {
  const sections = website.sections.map((section) =>
    section.id === id ? insidePage({ ...section, ...changes }) : section,
  );
  return { ...website, sections };
}

function insidePage(section: LineWebsiteSection): LineWebsiteSection {
  const width = clamp(section.width, SECTION_WIDTH.least, SECTION_WIDTH.most);
  const x = clamp(section.x, 0, Math.min(FURTHEST_SECTION.x, 100 - width));
  return { ...section, width, x, y: clamp(section.y, 0, FURTHEST_SECTION.y) };
}

/** Swaps a section with the one before (-1) or after it (1), and places all of them in one column. */
export function moveLineSection(website: LineWebsite, index: number, step: -1 | 1): LineWebsite {
  const { sections } = website;
  const [section, neighbour] = [sections[index], sections[index + step]];
  if (!section || !neighbour) return website;
  return restackLineSections({ ...website, sections: sections.with(index, neighbour).with(index + step, section) });
}
