import {
  anything,
  integerIn,
  isHexColor,
  listOf,
  numberIn,
  oneOf,
  type RulesFor,
  readFields,
  recordValidator,
  required,
  text,
} from '../../base/checks';
import { clamp } from '../../base/clamp';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { addressText } from '../../base/web-address';
import type { BoardNode } from '../board/types';

/** A one-page web site of placed sections. Positions are percent of the page's width and height. */
export interface LineWebsite {
  /** Height of the page in screens. */
  screens: number;
  background: string;
  sections: readonly LineWebsiteSection[];
}

export interface LineWebsiteSection {
  id: string;
  kind: 'text' | 'image' | 'link';
  title: string;
  body: string;
  url?: string;
  x: number;
  y: number;
  width: number;
}

type LineSectionKind = LineWebsiteSection['kind'];

const LONGEST_TITLE = 200;
export const MOST_LINE_SECTIONS = 24;
export const MOST_LINE_SCREENS = 8;
const WIDTH = { least: 10, most: 100 };
/** What lies further to the right or below would be out of sight. */
const FURTHEST = { x: 90, y: 96 };

const WEBSITE_RULES: RulesFor<LineWebsite> = {
  screens: required(integerIn(1, MOST_LINE_SCREENS), 'line-website'),
  background: required(isHexColor, 'line-website'),
  sections: required(listOf(anything, MOST_LINE_SECTIONS), 'line-website', readSections),
};

const SECTION_RULES: RulesFor<Omit<LineWebsiteSection, 'url'>> = {
  id: required(text(150, 1), 'line-section'),
  kind: required(oneOf(['text', 'image', 'link']), 'line-section'),
  title: required(text(LONGEST_TITLE), 'line-section'),
  body: required(text(10_000), 'line-section'),
  x: required(numberIn(0, FURTHEST.x), 'line-section'),
  y: required(numberIn(0, FURTHEST.y), 'line-section'),
  width: required(numberIn(WIDTH.least, WIDTH.most), 'line-section'),
};

export const validateLineWebsite = recordValidator(WEBSITE_RULES, 'line-website');

function readSections(sections: readonly unknown[]): LineWebsiteSection[] {
  const ids = new Set<string>();
  return sections.map((section) => validateSection(section, ids));
}

function validateSection(value: unknown, ids: Set<string>): LineWebsiteSection {
  if (!isPlainObject(value)) return refuse('line-section');
  const section = readFields(value, SECTION_RULES);
  const { id, x, width } = section;
  if (ids.has(id) || x + width > 100) refuse('line-section');
  ids.add(id);
  const url = lineSectionUrl(value.url);
  return { ...section, ...(url && { url }) };
}

/** The normal form of a section's address, or an empty text. */
export function lineSectionUrl(value: unknown): string {
  if (value === undefined || value === null || value === '') return '';
  return addressText(value, 'section') || refuse('line-section-url');
}

/** The initial web page of an element. */
export function defaultLineWebsite({ text: title, fill }: BoardNode, body: string): LineWebsite {
  return {
    screens: 2,
    background: isHexColor(fill) ? fill : '#fffaf3',
    sections: [{ id: 'line-title', kind: 'text', title: cutText(title, LONGEST_TITLE), body, x: 7, y: 5, width: 86 }],
  };
}

/** Places the sections below each other in one column. */
export function restackLineSections(website: LineWebsite): LineWebsite {
  const { length } = website.sections;
  const sections = website.sections.map((section, i) => ({ ...section, x: 7, y: 4 + (i * 88) / length, width: 86 }));
  return { ...website, sections };
}

/** Adds a section below the others. */
export function addLineSection(website: LineWebsite, id: string, kind: LineSectionKind, title: string): LineWebsite {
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
  const width = clamp(section.width, WIDTH.least, WIDTH.most);
  const x = clamp(section.x, 0, Math.min(FURTHEST.x, 100 - width));
  return { ...section, width, x, y: clamp(section.y, 0, FURTHEST.y) };
}

/** Swaps a section with the one before (-1) or after it (1), and places all of them in one column. */
export function moveLineSection(website: LineWebsite, index: number, step: -1 | 1): LineWebsite {
  const { sections } = website;
  const [section, neighbour] = [sections[index], sections[index + step]];
  if (!section || !neighbour) return website;
  return restackLineSections({ ...website, sections: sections.with(index, neighbour).with(index + step, section) });
}
