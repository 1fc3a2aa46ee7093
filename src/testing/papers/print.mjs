import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { chromium } from 'playwright';
import { needBrowser } from '../../../platform/commands/browser.mjs';

/** Prints the invoices for tests as PDFs, with a browser: node src/testing/papers/print.mjs */
const PAPERS = {
  'rechnung.pdf': {
    language: 'de',
    title: 'Rechnung 2026-114',
    sender: 'Fahrradwerkstatt Speiche, Uferweg 3, 10000 Musterstadt',
    lines: ['Rechnung Nr. 2026-114', 'Rechnungsdatum: 01.03.2026'],
    parts: [
      ['Bremsbeläge', '24,00 €'],
      ['Arbeitszeit, 1,5 Std.', '76,00 €'],
      ['Zwischensumme', '100,00 €'],
      ['Umsatzsteuer 19 %', '19,00 €'],
      ['Gesamtbetrag', '119,00 €'],
    ],
    end: ['Fällig am 15.3.2026', 'Vielen Dank für Ihren Auftrag.'],
  },
  'invoice.pdf': {
    language: 'en',
    title: 'Invoice 88',
    sender: 'Harbour Print Studio, 4 Quay Lane, Sampletown',
    lines: ['INVOICE #88', 'Invoice date: 2026-02-10'],
    parts: [
      ['500 flyers, A5', 'GBP 1,150.00'],
      ['Delivery', 'GBP 84.50'],
      ['Total due', 'GBP 1,234.50'],
    ],
    end: ['Due date: 2026-03-12'],
  },
  'fatura.pdf': {
    language: 'tr',
    title: 'Fatura 57',
    sender: 'Çınar Kırtasiye, Örnek Sokak 7, İzmir',
    lines: ['FATURA 57', 'FATURA TARİHİ: 05.02.2026'],
    parts: [
      ['Defter, 20 adet', '1.500,00 ₺'],
      ['Kalem kutusu, 10 adet', '750,50 ₺'],
      ['TOPLAM', '2.250,50 ₺'],
    ],
    end: ['SON ÖDEME TARİHİ: 20.02.2026'],
  },
  'fatoura.pdf': {
    language: 'ar',
    title: 'فاتورة ٤٢',
    sender: 'مكتبة النخيل، شارع المثال ٩',
    lines: ['فاتورة رقم ٤٢'],
    parts: [
      ['دفاتر', '١٢٠٫٠٠ AED'],
      ['أقلام', '٣٠٫٥٠ AED'],
      ['المجموع', '١٥٠٫٥٠ AED'],
    ],
    end: ['تاريخ الاستحقاق: ٢٠٢٦-٠٤-٠١'],
  },
};

const fontFile = createRequire(import.meta.url).resolve(
  '@fontsource-variable/vazirmatn/files/vazirmatn-arabic-wght-normal.woff2',
);
const FONT = readFileSync(fontFile, 'base64');

const pageOf = ({ language, title, sender, lines, parts, end }) => `<!doctype html>
<html lang="${language}" dir="${language === 'ar' ? 'rtl' : 'ltr'}">
<title>${title}</title>
<style>
  @font-face { font-family: Vazirmatn; src: url(data:font/woff2;base64,${FONT}); unicode-range: U+600-6FF; }
  body { font: 12pt Vazirmatn, sans-serif; margin: 2cm; }
  table { width: 100%; margin: 1cm 0; }
  td:last-child { text-align: end; }
  tr:last-child { font-weight: bold; }
</style>
<p>${sender}</p>
<h1>${lines[0]}</h1>
${lines.slice(1).map(paragraph).join('\n')}
<table>${parts.map((cells) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`).join('')}</table>
${end.map(paragraph).join('\n')}`;

const paragraph = (text) => `<p>${text}</p>`;

/** A page that needs the password "offen", with the oldest method of encryption. */
function lockedPaper() {
  const filler = Buffer.from('28BF4E5E4E758A4164004E56FFFA01082E2E00B6D0683E802F0CA9FE6453697A', 'hex');
  const padded = Buffer.concat([Buffer.from('offen'), filler]).subarray(0, 32);
  const md5 = (...parts) => createHash('md5').update(Buffer.concat(parts)).digest();
  const id = md5(Buffer.from('locked paper'));
  const rights = Buffer.from([0xfc, 0xff, 0xff, 0xff]);
  const owner = rc4(md5(padded).subarray(0, 5), padded);
  const key = md5(padded, owner, rights, id).subarray(0, 5);
  const user = rc4(key, filler);

  const text = 'BT /F 20 Tf 72 700 Td (Rechnung 7) Tj 0 -30 Td (Summe: 12,00 EUR) Tj ET';
  const content = rc4(md5(key, Buffer.from([4, 0, 0, 0, 0])).subarray(0, 10), Buffer.from(text)).toString('latin1');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    `<< /Filter /Standard /V 1 /R 2 /P -4 /O <${owner.toString('hex')}> /U <${user.toString('hex')}> >>`,
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, at) => {
    const place = file.length;
    file += `${at + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const hexId = `<${id.toString('hex')}>`;
  return Buffer.from(
    `${file}xref\n0 7\n0000000000 65535 f \n${places.join('')}trailer
<< /Size 7 /Root 1 0 R /Encrypt 6 0 R /ID [${hexId} ${hexId}] >>\nstartxref\n${file.length}\n%%EOF\n`,
    'latin1',
  );
}

function rc4(key, data) {
  const state = Uint8Array.from({ length: 256 }, (_, at) => at);
  const swap = (one, other) => ([state[one], state[other]] = [state[other], state[one]]);
  for (let i = 0, j = 0; i < 256; i++) {
    j = (j + state[i] + key[i % key.length]) & 255;
    swap(i, j);
  }
  let [i, j] = [0, 0];
  return Buffer.from(data).map((byte) => {
    i = (i + 1) & 255;
    j = (j + state[i]) & 255;
    swap(i, j);
    return byte ^ state[(state[i] + state[j]) & 255];
  });
}

const save = (name, file) => writeFileSync(new URL(name, import.meta.url), file);

const browser = await chromium.launch({ executablePath: needBrowser() });
const page = await browser.newPage();
for (const [name, paper] of Object.entries(PAPERS)) {
  await page.setContent(pageOf(paper));
  await page.evaluate(() => document.fonts.ready);
  save(name, await page.pdf({ format: 'A4' }));
}
await browser.close();
save('locked.pdf', lockedPaper());
