import { describe, expect, test } from 'vitest';
import { processorTime } from '../../testing/processor-time';
import { parseUrlBatch, readWebsiteMetadata, wrongLine } from './website-reading';

const PAGE = 'https://garten.example/beete/index.html';
const partsOf = (html: string, url = PAGE) => readWebsiteMetadata(url, html).parts.map(({ id, url }) => `${id} ${url}`);

describe('reading a page', () => {
  test('what the page says about itself comes before its title, and links are completed', () => {
    const reading = readWebsiteMetadata(
      PAGE,
      `<TITLE lang="de">Beete</TITLE><meta content='Garten > Vier &amp; mehr' property="og:title">
       <meta name=description content="Kurz"><meta name="twitter:image" content="../bild.png">`,
    );
    expect(reading).toMatchObject({
      title: 'Garten > Vier & mehr',
      description: 'Kurz',
      image: 'https://garten.example/bild.png',
      read: true,
    });
  });

  test('a page without any of it has the name of its host', () => {
    expect(readWebsiteMetadata(PAGE, '<p>Hallo</p><title> </title>')).toMatchObject({
      title: 'garten.example',
      description: '',
      parts: [],
      read: true,
    });
  });

  test.each([
    ['<meta property="og:video" content="/film.mov">', []],
    ['<meta property="og:video" content="/film.webm?x=1">', ['video https://garten.example/film.webm?x=1']],
    ['<a href="https://anders.example/a.pdf">A</a><a href="b.txt">B</a>', []],
    ['<a class=x href=\'/a.pdf\'>A</a><A HREF="/a.pdf">noch einmal</A>', ['pdf-0 https://garten.example/a.pdf']],
    ['<meta property="og:image" content="http://10.0.0.1/x.png">', []],
  ])('%s gives the parts %j', (html, parts) => {
    expect(partsOf(html)).toEqual(parts);
  });

  test('there are at most twelve parts, and a document comes before them', () => {
    const pdfs = Array.from({ length: 20 }, (_, index) => `<a href="/${index}.pdf"></a>`).join('');
    const html = `<meta property="og:image" content="/bild.png">${pdfs}`;
    expect(partsOf(html)).toHaveLength(12);
    expect(partsOf(html)[1]).toBe('pdf-1 https://garten.example/0.pdf');
    expect(partsOf(html, 'https://garten.example/buch.PDF?x')[0]).toBe('document https://garten.example/buch.PDF?x');
  });

  test.each(['http://localhost/', 'ftp://a.example/', 'https://192.168.1.1/', 'kein Link'])('%s is refused', (url) => {
    expect(() => readWebsiteMetadata(url)).toThrow('source');
  });

  test.each(['<a href="x">', '<meta ', '<title>', '<meta x="', `<meta ${'a'.repeat(1000)}`, '<a href="x.pdf"> </a'])(
    'a page full of "%.20s" is read quickly',
    (piece) => {
      const start = processorTime();
      readWebsiteMetadata(PAGE, piece.repeat(Math.ceil(2_000_000 / piece.length)));
      readWebsiteMetadata(PAGE, `${piece.repeat(Math.ceil(900_000 / piece.length))}>`);
      expect(processorTime() - start).toBeLessThan(3000);
    },
  );
});

describe('a batch of addresses', () => {
  test('each page counts once, and blank lines not at all', () => {
    const text = 'https://www.a.example/x/?utm_source=y\r\n\n https://a.example/x \nhttps://b.example/buch.pdf';
    expect(parseUrlBatch(text).map(({ url, parts }) => [url, parts.length])).toEqual([
      ['https://www.a.example/x/?utm_source=y', 0],
      ['https://b.example/buch.pdf', 1],
    ]);
  });

  test('51 lines are too many, and a wrong line is named', () => {
    expect(() => parseUrlBatch('https://a.example\n'.repeat(51))).toThrow('limit');
    expect(() => parseUrlBatch(' \n')).toThrow('limit');
    expect(() => parseUrlBatch('https://a.example\nnix')).toThrow('source');
    expect(wrongLine('https://a.example\nnix')).toBe('nix');
  });
});
