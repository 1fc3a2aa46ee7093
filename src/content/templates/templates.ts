import type { BoardTemplate, FilledTemplateId } from './board-template';
import { JOURNEY_TEMPLATE } from './journey';
import { MOODBOARD_TEMPLATE } from './moodboard';
import { NESTED_TEMPLATE } from './nested';
import { PROJECT_TEMPLATE } from './project';
import { STARTER_TEMPLATE } from './starter';
import { STORY_TEMPLATE } from './story';
import { SYNTAX_TEMPLATE } from './syntax';

/** What new projects on the free canvas can begin with. "empty" has no cards and isn't here. */
export const BOARD_TEMPLATES: Readonly<Record<FilledTemplateId, BoardTemplate>> = {
  nested: NESTED_TEMPLATE,
  starter: STARTER_TEMPLATE,
  moodboard: MOODBOARD_TEMPLATE,
  project: PROJECT_TEMPLATE,
  story: STORY_TEMPLATE,
  journey: JOURNEY_TEMPLATE,
  syntax: SYNTAX_TEMPLATE,
};
