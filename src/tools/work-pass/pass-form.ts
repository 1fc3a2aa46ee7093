import { matching } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { parseDecimal } from '../../base/numbers/decimal';
import { WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import {
  checkWorkPass,
  LONGEST_PASS,
  newWorkPass,
  newWorkPassStep,
  parseWorkPass,
  type WorkPass,
  type WorkPassStep,
} from '../../model/element/text/work-pass';
import { type FormProblems, formProblems, numberProblem, textProblem } from '../public-tool/field-problems';
import { type FieldLimits, takeFields } from '../public-tool/use-stored-form';

/** A work pass as it is typed: minutes may be any text. */
export interface PassForm extends Omit<WorkPass, 'steps'> {
  steps: readonly StepForm[];
}

export interface StepForm extends Omit<WorkPassStep, 'minutes'> {
  minutes: string;
}

/** The characters that each text holds. */
export const PASS_LENGTHS = {
  title: 120,
  artist: 120,
  technique: 180,
  material: 240,
  edition: 80,
  rights: 600,
  source: 600,
  externalReference: 800,
} as const;

export const MOST_STEPS = 10;
export const STEP_LENGTHS = { title: 120, body: 500, minutes: 32 } as const;
const STEP_LIMITS: FieldLimits<StepForm> = { id: matching(/^[\w-]{8,100}$/), ...STEP_LENGTHS };
const MINUTES = { least: 0, most: 10_000_000, isOptional: true };

export const newStep = (): StepForm => ({ ...newWorkPassStep(), minutes: '' });

export const formOf = (work: WorkPass): PassForm => ({
  ...work,
  steps: work.steps.map(({ minutes, ...step }) => ({ ...step, minutes: minutes === undefined ? '' : `${minutes}` })),
});

/** The pass that a form describes. Minutes that can't be read are left out; `passProblems` names them. */
export const passOf = (form: PassForm): WorkPass => ({
  ...form,
  steps: form.steps.map(({ minutes: typed, ...step }) => {
    const minutes = parseDecimal(typed);
    return minutes === undefined ? step : { ...step, minutes };
  }),
});

/** Reads a stored form, which may be unfinished: each field that a pass can hold is taken over. */
export function readPassForm(stored: unknown): PassForm | undefined {
  if (!isPlainObject(stored)) return undefined;
  const empty = newWorkPass();
  const fields = [...Object.keys(empty), 'original'].filter(
    (field) => field !== 'steps' && parseWorkPass({ ...empty, [field]: stored[field] }),
  );
  const steps = Array.isArray(stored.steps) ? stored.steps.slice(0, MOST_STEPS) : [];
  return {
    ...empty,
    ...Object.fromEntries(fields.map((field) => [field, stored[field]])),
    steps: steps.map((step) => takeFields(step, newStep(), STEP_LIMITS)),
  };
}

/** What keeps a pass from being saved. The fields of steps are named by their index: "0.minutes". */
export function passProblems(form: PassForm): FormProblems {
  const { title, artist, steps } = form;
  const problems = formProblems({
    title: textProblem(title),
    artist: textProblem(artist),
    ...Object.fromEntries(steps.map(({ minutes }, index) => [`${index}.minutes`, numberProblem(minutes, MINUTES)])),
  });
  if (problems.size > 0) return problems;
  const work = passOf(form);
  const problem = checkWorkPass(work);
  const excess = JSON.stringify(work).length - LONGEST_PASS;
  return formProblems({
    review: problem === 'documented' && { text: LABELS.needsStep },
    // Without steps no pass is too long.
    [`${steps.length - 1}.body`]: problem === 'invalid' && { text: LABELS.tooLong, limit: excess },
  });
}
