/** The types of project variables that a slot of a function template accepts. */
export type FunctionSlotType = 'text' | 'number' | 'boolean' | 'node' | 'assessment' | 'direction';

const slots = <Slots extends Readonly<Record<string, FunctionSlotType>>>(table: Slots): Slots => table;

export const FUNCTION_TEMPLATE_SLOTS = {
  demut: slots({
    statement: 'text',
    source: 'text',
    criterion: 'text',
    assessment: 'assessment',
    contradiction: 'boolean',
    allowRevision: 'boolean',
  }),
  wissen: slots({ statement: 'text', source: 'text', criterion: 'text', assessment: 'assessment' }),
  pruefung: slots({ statement: 'text', source: 'text', criterion: 'text', assessment: 'assessment' }),
  lernen: slots({ before: 'number', after: 'number', direction: 'direction', feedback: 'boolean', unit: 'text' }),
  geduld: slots({ window: 'number', condition: 'boolean' }),
  beziehung: slots({ from: 'node', to: 'node', connected: 'boolean', label: 'text' }),
  rueckkopplung: slots({ current: 'number', reference: 'number', gain: 'number', delay: 'number', unit: 'text' }),
  balance: slots({ a: 'number', b: 'number', reference: 'number', tolerance: 'number', unit: 'text' }),
  ordnung: slots({ from: 'node', to: 'node', boundary: 'text' }),
  entwicklung: slots({ before: 'number', after: 'number', direction: 'direction', unit: 'text' }),
  spaltung: slots({ from: 'node', to: 'node', boundary: 'text' }),
  drift: slots({
    reference: 'number',
    current: 'number',
    tolerance: 'number',
    fromTime: 'number',
    toTime: 'number',
    unit: 'text',
  }),
} as const;

export type FunctionTemplateKey = keyof typeof FUNCTION_TEMPLATE_SLOTS;

export const FUNCTION_TEMPLATE_KEYS = Object.keys(FUNCTION_TEMPLATE_SLOTS) as readonly FunctionTemplateKey[];
