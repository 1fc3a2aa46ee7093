import { expect, test } from 'vitest';
import { readQuery, searchForm, withWholeWords } from './search-text';
import { isolated } from './text';

test.each([
  ['Café', 'cafe', true],
  ['Elternabend in Raum 204', 'elternabend, raum 204?', true],
  ['Cafe', 'CAFÉ', true],
  ['Café am Hafen', 'hafen  cafe', true],
  ['Café am Hafen', 'cafe abends', false],
  ['Lindenstraße', 'STRASSE', true],
  ['Maß', 'maß', true],
  ['Bremsbeläge, Öl für Müller', 'bremsbelaege oel mueller', true],
  ['Neuß', 'neue', false],
  ['IŞIK', 'ışık', true],
  ['ışık', 'isik', true],
  ['İzmir', 'izmir', true],
  ['DIŞARI', 'dışarı', true],
  ['Rice', 'RİCE', true],
  ['مُدُن', 'مدن', true],
  ['مدن', 'مُدُن', true],
  ['أحمد', 'احمد', true],
  ['خزانة كبيرة', 'خزانه', true],
  ['مهام', 'المهام', true],
  ['سرير للأطفال', 'الأطفال', true],
  ['رومانيا', 'ألمانيا', false],
  ['عند مصطفى', 'مصطفي', true],
  ['خزانة 236 سم', '٢٣٦', true],
  ['Un cœur', 'coeur', true],
  ['Ludwig Łukasik und Søren Đorđević', 'lukasik soren dordevic', true],
  ['L’école', "l'ecole", true],
  ['Haus\u00adverwaltung', 'Hausverwaltung', true],
  ['Jonas Albrecht', isolated('Jonas'), true],
  ['„E\u2011Mail“ 10–12 Uhr', '"e-mail" 10-12', true],
  ['كتابي', 'کتابی', true],
  ['Garten 🌱', '🌱'.slice(0, 1), true],
  ['Garten', '🌱'.slice(0, 1), false],
  ['Garten', '', true],
  ['Garten', ' \n ', true],
])('the text "%s" is found by "%s": %s', (text, query, isFound) => {
  expect(readQuery(query)(searchForm(text))).toBe(isFound);
});

test.each([
  ['drei Monate Kündigungs-\nfrist', 'drei Monate Kündigungsfrist'],
  ['ihre Vor-\nund Nachteile', 'ihre Vor-\nund Nachteile'],
  ['der Band der Ruv-\nReihe – am\nEnde', 'der Band der Ruv-\nReihe – am\nEnde'],
])('%j has whole words', (text, whole) => {
  expect(withWholeWords(text)).toBe(whole);
});

test('the words of a query may lie in several texts', () => {
  const isFound = readQuery('hafen cafe');
  expect([isFound('cafe', 'am hafen'), isFound('cafe', 'am markt')]).toEqual([true, false]);
});
