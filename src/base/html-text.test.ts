import { expect, test } from 'vitest';
import { processorTime } from '../testing/processor-time';
import { htmlToText } from './html-text';

test.each([
  ['<p>Erste<br>Zeile</p>', 'Erste Zeile'],
  ['Tom &amp; &quot;Jerry&quot; &#39;49 &APOS;50', 'Tom & "Jerry" \'49 \'50'],
  ['M&uuml;llers&nbsp;Caf&eacute; &ndash; 5&euro; &#x26; mehr &unknown;', 'Müllers Café – 5€ & mehr &unknown;'],
  ['1 &amp;lt; 2 &lt;b&gt;', '1 < 2 <b>'],
  ['a&#0;b&#65;&#1114112;c', 'abAc'],
  ['&#55356;&#57137; und &#55356;', '🌱 und'],
  ['Preis < 5 Euro', 'Preis < 5 Euro'],
  ['x <a href="y"', 'x <a href="y"'],
])('%s reads %s', (html, text) => {
  expect(htmlToText(html)).toBe(text);
});

test('the text is cut after its spaces are joined', () => {
  expect(htmlToText(`<b>${'a  '.repeat(400)}</b>`)).toHaveLength(500);
  expect(htmlToText('<b>  ab cd </b>', 4)).toBe('ab c');
});

test('a page of unclosed brackets is converted quickly', () => {
  const start = processorTime();
  expect(htmlToText('<'.repeat(1_000_000), 3)).toBe('<<<');
  expect(processorTime() - start).toBeLessThan(5000);
});
