import { strToU8, zipSync } from 'fflate';
import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { processorTime } from '../../testing/processor-time';
import { sheetOf } from './choose-rows';
import { readXlsxParts } from './read-xlsx-parts';

interface Book {
  /** The rows of each sheet, by its name. */
  sheets?: Record<string, string>;
  strings?: string;
  more?: Record<string, Uint8Array>;
}

const xml = (text: string) => strToU8(`<?xml version="1.0"?>${text}`);

/** A workbook with prefixes and absolute paths, as some programs write them. */
function workbook({ sheets = {}, strings, more = {} }: Book) {
  const names = Object.keys(sheets);
  const links = names.map(
    (_, at) => `<Relationship Id="r${at}" Type="http://x/worksheet" Target="/xl/worksheets/s${at}.xml"/>`,
  );
  return zipSync({
    'xl/workbook.xml': xml(
      `<x:workbook xmlns:x="m" xmlns:q="r"><x:sheet name="Diagramm" q:id="chart"/>${names
        .map((name, at) => `<x:sheet name="${name}" q:id="r${at}"/>`)
        .join('')}</x:workbook>`,
    ),
    'xl/_rels/workbook.xml.rels': xml(
      `<Relationships><Relationship Id="chart" Type="http://x/chartsheet" Target="c.xml"/>${links.join('')}</Relationships>`,
    ),
    ...(strings && { 'xl/sharedStrings.xml': xml(`<sst>${strings}</sst>`) }),
    ...Object.fromEntries(
      names.map((name, at) => [
        `xl/worksheets/s${at}.xml`,
        xml(`<x:sheetData xmlns:x="m">${sheets[name]}</x:sheetData>`),
      ]),
    ),
    ...more,
  });
}

const bodies = (rows: string, strings?: string) =>
  readXlsxParts(workbook({ sheets: { A: rows }, strings })).flatMap((part) =>
    part.kind === 'row' ? [[part.number, part.body]] : [],
  );

test('sheets keep their places beside charts, and rows name theirs', () => {
  const cell = '<x:row r="7"><x:c><x:v>1</x:v></x:c></x:row>';
  expect(readXlsxParts(workbook({ sheets: { Januar: cell, Februar: cell } }))).toEqual([
    { kind: 'sheet', number: 2, name: 'Januar', locator: 'sheet:xl/worksheets/s0.xml' },
    {
      kind: 'row',
      number: 7,
      body: '1',
      parent: 'sheet:xl/worksheets/s0.xml',
      locator: 'sheet:xl/worksheets/s0.xml/row:7',
    },
    { kind: 'sheet', number: 3, name: 'Februar', locator: 'sheet:xl/worksheets/s1.xml' },
    expect.objectContaining({ parent: 'sheet:xl/worksheets/s1.xml' }),
  ]);
});

test('cells are read as programs write them', () => {
  const strings = '<si><r><t>Mül</t></r><r><t>ler\t&lt;b&#62;</t><t><![CDATA[ &amp;]]></t></r></si>';
  const rows = `
    <x:row><x:c r="B1" t="s"><x:v>0</x:v></x:c><x:c r="D1" t="inlineStr"><x:is><x:t>in</x:t></x:is></x:c></x:row>
    <x:row><x:c t="s"/><x:c t="s"><x:v>9</x:v></x:c></x:row>
    <x:row><x:c t="s"/><x:c><x:f>SUM(A1)</x:f></x:c><x:c><x:f>1+1</x:f><x:v>2</x:v></x:c></x:row>`;
  expect(bodies(rows, strings)).toEqual([
    [1, '\tMüller <b> &amp;\t\tin'],
    [3, '\t=SUM(A1)\t2'],
  ]);
});

test('numbers are read as what their cells show', () => {
  const styles = xml(`<styleSheet>
    <numFmts><numFmt numFmtId="164" formatCode="dd/mm/yyyy\\ hh:mm"/><numFmt numFmtId="165" formatCode="[h]:mm"/>
      <numFmt numFmtId="166" formatCode="#,##0.00\\ &quot;Stunden&quot;;[Red]0"/>
      <numFmt numFmtId="167" formatCode="0.0%"/></numFmts>
    <cellStyleXfs><xf numFmtId="14"/></cellStyleXfs>
    <cellXfs>${[0, 14, 164, 20, 165, 166, 9, 167].map((id) => `<xf numFmtId="${id}"/>`).join('')}</cellXfs></styleSheet>`);
  const cell = (style: number, value: string, type = '') => `<c s="${style}"${type}><v>${value}</v></c>`;
  const row = [
    cell(0, '46328'),
    cell(1, '46328'),
    cell(2, '46328.604166666664'),
    cell(3, '0.604166666666'),
    cell(4, '1.5'),
    cell(5, '46328'),
    cell(1, '46328', ' t="str"'),
    cell(1, '-1'),
    cell(6, '0.19'),
    cell(7, '-0.075'),
    cell(0, '86.399999999999991'),
    cell(0, '2.10', ' t="str"'),
  ];
  const book = workbook({ sheets: { A: `<row>${row.join('')}</row>` }, more: { 'xl/styles.xml': styles } });
  const [, part] = readXlsxParts(book, ',');
  const dates = ['46328', '2026-11-02', '2026-11-02 14:30', '14:30', '36:00', '46328', '46328', '-1'];
  expect(part).toMatchObject({ body: [...dates, '19%', '-7,5%', '86,4', '2.10'].join('\t') });
});

const entries = (count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, at) => [`docs/${at}`, new Uint8Array()]));
const MEGABYTE = 2 ** 20;

test.each<[string, () => Uint8Array, string | undefined]>([
  ['column XFD', () => workbook({ sheets: { A: '<row><c r="XFD1"><v>1</v></c></row>' } }), undefined],
  ['no such column', () => workbook({ sheets: { A: '<row><c r="XFE1"/></row>' } }), 'parts-format'],
  ['no such row', () => workbook({ sheets: { A: '<row r="0"/>' } }), 'parts-format'],
  ['entities', () => workbook({ sheets: { A: '<!doctype a>' } }), 'parts-format'],
  ['an entity that nobody declared', () => workbook({ sheets: { A: '<row>&x;</row>' } }), 'parts-format'],
  ['a comment with tags', () => workbook({ sheets: { A: '<!-- <row> --><?x <row>?>' } }), undefined],
  ['broken XML', () => workbook({ sheets: { A: '<row>' } }), 'parts-format'],
  ['half a file', () => workbook({}).slice(0, 300), 'parts-format'],
  ['other entries', () => workbook({ more: entries(4094) }), undefined],
  ['too many entries', () => workbook({ more: entries(4095) }), 'parts-limit'],
  [
    'a huge entry',
    () => workbook({ more: { 'xl/sharedStrings.xml': new Uint8Array(6 * MEGABYTE + 1) } }),
    'parts-limit',
  ],
  ['an entry that is larger than it says', understated, 'parts-format'],
])('%s', (_, make, code) => {
  expect(outcome(() => void readXlsxParts(make()))).toBe(code);
});

/** Its directory, which comes last, declares one byte for everything. */
function understated(): Uint8Array {
  const bytes = workbook({ sheets: { A: ' '.repeat(MEGABYTE) } });
  const view = new DataView(bytes.buffer, bytes.byteOffset);
  for (let at = 0; at < bytes.length - 46; at++) {
    if (view.getUint32(at, true) === 0x02014b50) view.setUint32(at + 24, 1, true);
  }
  return bytes;
}

test('a row in which all cells show the same long text is refused before that is copied for each', () => {
  const start = processorTime();
  const row = `<row>${'<c t="s"><v>0</v></c>'.repeat(100)}</row>`;
  expect(outcome(() => bodies(row, `<si><t>${'a\t'.repeat(200_000)}</t></si>`))).toBe('parts-limit');
  expect(processorTime() - start).toBeLessThan(2000);
});

test('a sheet is found by its locator, or by the longest name that one wrote', () => {
  const parts = readXlsxParts(workbook({ sheets: { Sheet1: '', Sheet10: '', 's0.xml': '' } }));
  const chosen = ['Sheet10 row 3', 'sheet:xl/worksheets/s0.xml/row:2', 'nowhere'].map((at) => sheetOf(parts, at)?.name);
  expect(chosen).toEqual(['Sheet10', 'Sheet1', 'Sheet1']);
});
