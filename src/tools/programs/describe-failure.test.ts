import { expect, test } from 'vitest';
import { ProgramError } from '../../model/script/program';
import { previewProgram } from '../../model/script/programs-on-board';
import { boardOf, element } from '../../testing/boards';
import { describeFailure, type Failure } from './describe-failure';

const project = boardOf('home', [element('m1', { text: 'Milch' }), element('m2', { text: 'Steuer' })]);

function failureOf(source: string): Failure {
  const program = source.replaceAll('; ', '\n');
  try {
    previewProgram(project, program);
  } catch (error) {
    if (error instanceof ProgramError) return describeFailure(error, program, [], 'de');
    throw error;
  }
  throw new Error('It should have failed.');
}

const INVALID_DATE = 'Das Datum ist ungültig.';
const TOO_LONG = /überschreitet seine Zeichenbegrenzung/;
const WRONG_VALUE = 'Der Wert in Zeile 1 passt hier nicht.';

test.each<[source: string, sentence: string | RegExp, right: string]>([
  ['PRIMT 1', 'Zeile 1 ist so keine Anweisung.', 'PRINT'],
  ['# a; set "m1" status', /^Zeile 2/, 'SET "Element?".status = "erledigt"'],
  ['ELEMENT', /^Zeile 1/, 'ELEMENT "Neu?" "Name?"'],
  ['RULE "r" 1', /unvollständig/, 'RULE "Neu?" {'],
  ['SET "Milch".status = "erledigt"', /ändert ein Element/, 'Milch'],
  ['SET "m1".state = "erledigt"', /Angabe/, 'status'],
  ['SET "m1".status = "offn"', WRONG_VALUE, '"offen"'],
  ['SET "m1".x = "7"', WRONG_VALUE, '50'],
  ['SET "m1".date = "2026-02-30"', INVALID_DATE, '"2027-03-15"'],
  ['FELD m1.date = "2026-02-30"; ELEMENT z "Z"', INVALID_DATE, '"2027-03-15"'],
  ['FELD m1.dat = "2026-02-28"', /Was Zeile 1 setzt/, 'date'],
  [`SET "m1".label = "${'x'.repeat(121)}"`, TOO_LONG, ''],
  [`FELD m1.kind = "${'x'.repeat(81)}"`, TOO_LONG, ''],
  ['MOVE "Milch" -> ""', /passt nicht zusammen/, 'Milch'],
  ['BINDUNG m1 -> Steuer : "x"', /nennt ein Element/, 'Steuer'],
  ['LET "Summe" = 1; PRINT {"var":"summ"}', /^Zeile 2/, 'Summe'],
  ['PRINT {"op":"=","args":[1,1]}', /Rechenzeichen/, '=='],
  ['PRINT {"op":"+","args":[1,"12"]}', WRONG_VALUE, '12'],
  ['WHEN 1 THEN SET "x" = 1', WRONG_VALUE, 'true'],
  ['STEP 0', WRONG_VALUE, '1'],
  ['PRINT 1; PRINT „Hallo“', /^Zeile 2 hat geschwungene/, 'PRINT "Hallo"'],
  ['FELD m1.date = “2026-02-03”', /geschwungene/, 'FELD m1.date = "2026-02-03"'],
  ['PRIMT "sagt „ja“"', /^Zeile 1 ist so keine/, 'PRINT'],
])('%s: the message names what would have been right', (source, sentence, right) => {
  const failure = failureOf(source);
  expect(failure.sentence).toMatch(sentence);
  expect(failure.right[0]?.slice(0, right.length || 1)).toBe(right || undefined);
});
