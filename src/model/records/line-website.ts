/*
 * Validates a one-page site and brings it to a normal form. The page's own fields and the number
 * of sections are checked by rules; each section then goes through a second set of rules and
 * through checks that no single field can decide: a unique id, the right edge and the address. The
 * first fault refuses the whole site.
 */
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
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { addressText } from '../../base/web-address';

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
  /**
   * Left out when there is no address; never stored as an empty text.
   */
  url?: string;
  x: number;
  y: number;
  width: number;
}

export const LONGEST_SECTION_TITLE = 200;
export const MOST_LINE_SECTIONS = 24;
export const MOST_LINE_SCREENS = 8;
/** Of a section. */
export const SECTION_WIDTH = { least: 10, most: 100 };
/** What lies further to the right or below would be out of sight. */
export const FURTHEST_SECTION = { x: 90, y: 96 };

/**
 * `sections` accepts anything as an entry here, since `readSections` checks the entries and
 * refuses them with codes of their own.
 */
const WEBSITE_RULES: RulesFor<LineWebsite> = {
  screens: required(integerIn(1, MOST_LINE_SCREENS), 'line-website'),
  background: required(isHexColor, 'line-website'),
  sections: required(listOf(anything, MOST_LINE_SECTIONS), 'line-website', readSections),
};

/**
 * `url` is missing because it is read by hand, after the id and the right edge have passed.
 */
const SECTION_RULES: RulesFor<Omit<LineWebsiteSection, 'url'>> = {
  id: required(text(150, 1), 'line-section'),
  kind: required(oneOf(['text', 'image', 'link']), 'line-section'),
  title: required(text(LONGEST_SECTION_TITLE), 'line-section'),
  body: required(text(10_000), 'line-section'),
  x: required(numberIn(0, FURTHEST_SECTION.x), 'line-section'),
  y: required(numberIn(0, FURTHEST_SECTION.y), 'line-section'),
  width: required(numberIn(SECTION_WIDTH.least, SECTION_WIDTH.most), 'line-section'),
};

export const validateLineWebsite = recordValidator(WEBSITE_RULES, 'line-website');

/**
 * The set lives for one call, so ids need to be unique within a site but may recur in another.
 */
function readSections(sections: readonly unknown[]): LineWebsiteSection[] {
  const ids = new Set<string>();
  return sections.map((section) => validateSection(section, ids));
}

function validateSection(value: unknown, ids: Set<string>): LineWebsiteSection {
  if (!isPlainObject(value)) return refuse('line-section');
  const section = readFields(value, SECTION_RULES);
  const { id, x, width } = section;
  // The limits of `x` and `width` don't suffice alone: 50 and 60 are both allowed, but end at 110.
  // A section at 90 with width 10 ends at exactly 100 and passes.
  if (ids.has(id) || x + width > 100) refuse('line-section');
  ids.add(id);
  const url = lineSectionUrl(value.url);
  return { ...section, ...(url && { url }) };
}

/** The normal form of a section's address, or an empty text. */
export function lineSectionUrl(value: unknown): string {
  // Nothing, null and an empty text all mean "no address" and aren't refused; any other value must
  // yield a usable address.
  if (value === undefined || value === null || value === '') return '';
  return addressText(value, 'section') || refuse('line-section-url');
}
