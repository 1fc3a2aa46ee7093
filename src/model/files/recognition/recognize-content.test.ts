import { describe, expect, test } from 'vitest';
import { processorTime } from '../../../testing/processor-time';
import { describeInZones } from '../../../testing/zones';
import { type RecognitionOptions, recognizeContent } from './recognize-content';

const read = (text: string, options?: RecognitionOptions) => {
  const { contentType, title, facts } = recognizeContent(text, options);
  return {
    contentType,
    ...(title && { title }),
    ...Object.fromEntries(facts.map((fact) => [fact.property, fact.value])),
  };
};

test('facts contain their line and are unconfirmed', () => {
  const text = 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nSumme\u00a0119,00 €\r\nGesamtbetrag';
  const options = { source: 'korvo:local-file:a', checkedAt: '2026-03-01T10:00:00+01:00' };
  const inferred = {
    origin: 'inferred',
    confirmed: false,
    source: 'korvo:local-file:a',
    checkedAt: '2026-03-01T09:00:00.000Z',
    locator: 'Summe 119,00 €',
  };
  expect(recognizeContent(text, options)).toEqual({
    contentType: 'invoice',
    extractedText: 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nSumme 119,00 €\nGesamtbetrag',
    facts: [
      { property: 'amount', value: 119, unit: 'EUR', ...inferred },
      { property: 'currency', value: 'EUR', ...inferred },
    ],
  });
  expect(recognizeContent(' \n')).toEqual({ facts: [] });
});

describe('papers', () => {
  test.each([
    ['totals that disagree', 'Rechnung\nGesamtbetrag 119,00 EUR\nSumme 100,00 EUR', { contentType: 'invoice' }],
    ['a total below zero', 'Rechnung\nGesamtbetrag: -119,00 €\nSumme -119,00 €', { contentType: 'invoice' }],
    [
      'an empty line between a total and its name',
      'Rechnung 5\nGesamtbetrag:\n\n119,00 €',
      { contentType: 'invoice', amount: 119, currency: 'EUR' },
    ],
    ['a word that only begins like one', 'Rechnungsnummer 5\nSumme 5 EUR', {}],
    ['a receipt', 'Café Ö\nREC\u0327U:\nTotal TTC - 4,50 €', { contentType: 'receipt', amount: 4.5, currency: 'EUR' }],
    [
      'the longer label before the shorter one',
      'Invoice #7\nDue date: 2026-03-15\nDate d’échéance : 15.03.2026',
      { contentType: 'invoice', dueAt: '2026-03-15' },
    ],
    [
      'what has to be paid, beside the amount without tax and the tax',
      'Facture n° 14\nÉchéance : 15/01/2027\nTotal HT : 709,09 €\nTotal taxes : 70,91 €\nTotal TTC : 780,00 €',
      { contentType: 'invoice', amount: 780, currency: 'EUR', dueAt: '2027-01-15' },
    ],
    [
      'no amount when the sum with tax has an unknown name',
      'Rechnung 7\nSumme Netto: € 49,90\nMwSt. 19 %: € 9,48\nMacht zusammen: € 59,38',
      { contentType: 'invoice' },
    ],
    [
      'the total without tax of who charges none',
      'Facture 7\nTotal HT : 500,00 €\nTVA non applicable',
      { contentType: 'invoice', amount: 500, currency: 'EUR' },
    ],
    [
      'no amount of a line with many sums',
      'Facture 7\nMontant total facturé : 759,91 €, dont abonnement : 116,63 €, dont consommation : 380,27 €',
      { contentType: 'invoice' },
    ],
    [
      'the total, and not the tax in it',
      'Rechnung 7\nGesamtbetrag 1.190,00 € (MwSt. 190,00 €)',
      { contentType: 'invoice', amount: 1190, currency: 'EUR' },
    ],
    [
      'no amount when the tax comes first',
      'Rechnung 7\nSumme mit Steuer (190,00 €): 1.190,00 €',
      { contentType: 'invoice' },
    ],
    [
      'no amount of an Arabic line with many sums',
      'فاتورة ٧\nالإجمالي ١٠٠٫٠٠ SAR ١٥٫٠٠ SAR ١١٥٫٠٠ SAR',
      { contentType: 'invoice' },
    ],
    [
      'no amount when one of two totals has the tax in it',
      'Factura 7\nTotal 100,00 €\nTotal IVA incluido 121,00 €',
      { contentType: 'invoice' },
    ],
    [
      'no amount when the tax is added under a name of its own',
      'Rechnung 7\nSumme 200,00 €\nzzgl. 7 % MwSt. 7,00 €\nzzgl. 19 % MwSt. 19,00 €\nDas macht 226,00 €',
      { contentType: 'invoice' },
    ],
    [
      'the total with tax beside one that says nothing of it',
      'فاتورة 7\nالمجموع 100.00 SAR\nضريبة القيمة المضافة 15.00 SAR\nالإجمالي 115.00 SAR',
      { contentType: 'invoice', amount: 115, currency: 'SAR' },
    ],
    [
      'the total of this year, and not that of the last one',
      "Facture 7\nTotal de l'année précédente : 912,00 €\nTotal TTC : 780,00 €",
      { contentType: 'invoice', amount: 780, currency: 'EUR' },
    ],
    [
      'no amount when only the total of last year is called so',
      'Rechnung 7\nSumme im Vorjahr: 1.020,00 €\nWir buchen ab: 940,00 €',
      { contentType: 'invoice' },
    ],
    [
      'the total of a receipt paid in cash',
      'Quittung 7\nSumme 119,00 €\nMwSt. 19,00 €\nGegeben 150,00 €\nRückgeld 31,00 €',
      { contentType: 'receipt', amount: 119, currency: 'EUR' },
    ],
    ['an English date that may begin with the month', 'Invoice 7\nDue date: 04/05/2027', { contentType: 'invoice' }],
    [
      'a product',
      'Ürün : Çaydanlık\nFİYAT 450,00 ₺',
      { contentType: 'product', product: 'Çaydanlık', price: 450, currency: 'TRY' },
    ],
    ['an invoice only by its beginning', `${'Text\n'.repeat(400)}Rechnung 5\nSumme 5 EUR`, {}],
  ])('%s', (_, text, result) => {
    expect(read(text)).toEqual(result);
  });
});

test.each([
  ['Invoice', 'Subtotal £100.00\nVAT £20.00\nGrand total £120.00', 'GBP'],
  ['Invoice', 'Balance due: £120.00', 'GBP'],
  ['Facture', 'Total HT 100,00 €\nTVA 20,00 €\nNet à payer : 120,00 €', 'EUR'],
  ['Factura', 'Base 100,00 €\nIVA 20,00 €\nImporte a pagar 120,00 €', 'EUR'],
  ['Fatura', 'Ara toplam 100,00 TL\nKDV 20,00 TL\nGENEL TOPLAM 120,00 TL', 'TRY'],
  ['e-Arşiv Fatura', 'Toplam 100,00 TL\nHesaplanan KDV 20,00 TL\nÖdenecek Tutar 120,00 TL', 'TRY'],
])('the total of a bill is read, whatever it is called: %s, %j', (name, text, currency) => {
  expect(read(`${name}\n${text}`)).toEqual({ contentType: 'invoice', amount: 120, currency });
});

const DUE = '2027-01-15';

test.each([
  ['Rechnung', 'Fällig am 15. Januar 2027'],
  ['Rechnung', 'Fällig bis spätestens Freitag, den 15.1.27'],
  ['Rechnung', 'Zahlbar bis: 15. JANUAR 2027 ohne Abzug'],
  ['Rechnung', 'Rechnungsdatum: 01.01.2027 Fälligkeitsdatum: 15.01.2027'],
  ['Rechnung', 'Der Betrag ist am 15.01.2027 fällig.'],
  ['Rechnung', 'Der Rechnungsbetrag ist bis zum 15.01.2027 zu überweisen.'],
  [
    'Rechnung',
    'Vielen Dank. Bitte überweisen Sie den Betrag\nin Höhe von 119,00 € bis zum\n15.01.2027 auf unser Konto.',
  ],
  ['Rechnung', 'Rechnungsdatum Kundennummer Fällig am\n01.01.2027 4711 15.01.2027'],
  ['Rechnung', 'Fälligkeitsdatum\n15.01.2027'],
  ['Invoice', 'Due date: January 15, 2027'],
  ['Invoice', 'Date due 15/01/2027'],
  ['Invoice', 'Amount due on 01/15/2027'],
  ['Invoice', 'Please pay the full amount no later than Friday, 15th Jan. 2027'],
  ['Facture', 'Échéance : 15 janvier 2027'],
  ['Facture', 'Payable jusqu’au 15/01/2027'],
  ['Facture', 'Merci de régler cette facture avant le 15/01/2027.'],
  ['Factura', 'Vencimiento: 15 de enero de 2027'],
  ['Factura', 'Vence el 15/01/2027'],
  ['Fatura', 'Vade tarihi: 15.01.2027'],
  ['Fatura', 'Son ödeme tarihi: 15 OCAK 2027'],
  ['فاتورة', 'تاريخ الاستحقاق: ١٥ يناير ٢٠٢٧'],
])('the due day of a bill is read: %s, %j', (name, text) => {
  expect(read(`${name} 7\n${text}`)).toMatchObject({ dueAt: DUE });
});

test.each([
  'Fällig am 31. Februar 2027',
  'Fällig 14 Tage 2027',
  'Zahlbar bis 15.01.2027 mit 2 % Skonto, bis 31.01.2027 netto',
  'Zahlungseingänge bis 15.01.2027 sind berücksichtigt',
  'Zahlbar sofort\nLeistungszeitraum 01.01.2027 bis 15.01.2027',
  'Bitte zahlen Sie den Betrag für 01.01.2027 bis 15.01.2027 sofort',
  'Garantie bis 15.01.2027, zahlbar bei Erhalt',
  'Angebot gültig bis 15.01.2027. Zahlbar sofort.',
  'Der Betrag wird am 15.01.2027 von Ihrem Konto abgebucht.',
  'Rechnungsdatum\nFällig am\n01.01.2027\n15.01.2027',
  'Lieferung am Fällig am\n01.01.2027 15.01.2027',
  'Payment received on 15 January 2027',
  'Paiements reçus jusqu’au 15/01/2027 pris en compte',
])('no other day is taken for it: %j', (text) => {
  expect(read(`Rechnung 7\n${text}`)).not.toHaveProperty('dueAt');
});

describe('tables', () => {
  const table = (...rows: string[]) => read(rows.join('\r\n'), { mime: 'text/csv' });
  const names = 'Type;Amount;Currency;Fälligkeit;Produkt';

  test.each([
    [
      'one row is one paper',
      [names, 'invoice;"1.234,50";eur;15.3.2026;Regal'],
      { contentType: 'invoice', amount: 1234.5, currency: 'EUR', dueAt: '2026-03-15', product: 'Regal' },
    ],
    ['two rows are a table', [names, 'invoice;5;EUR;;', 'invoice;6;EUR;;'], { contentType: 'table' }],
    [
      'a direction makes a payment',
      ['Betrag,Währung,Direction', '5,USD,income'],
      { contentType: 'transaction', amount: 5, currency: 'USD', direction: 'income' },
    ],
    ['no amount without a currency', [names, 'product;5;XYZ;;Tee'], { contentType: 'product', product: 'Tee' }],
  ])('%s', (_, rows, result) => {
    expect(table(...rows)).toEqual(result);
  });
});

test.each([
  ['a cancelled event', 'STATUS:CANCELLED', 'cancelled', []],
  ['an event that repeats', 'RRULE:FREQ=WEEKLY', 'repeats', ['2026-10-22']],
  ['an hour in an unknown zone', 'DTSTART;TZID=Büro:20261022T081500', 'hour', ['2026-10-22']],
  ['an event of a cancelled sort', 'SUMMARY:STATUS:CANCELLED', undefined, ['2026-10-22', 'STATUS:CANCELLED']],
])('%s', (_, line, gap, values) => {
  const text = `BEGIN:VCALENDAR\nBEGIN:VEVENT\n${line}\nDTSTART:20261022\nEND:VEVENT`;
  const { calendarGap, facts } = recognizeContent(text);
  expect([calendarGap, facts.map(({ value }) => value)]).toEqual([gap, values]);
});

describeInZones('calendars', () => {
  const calendar = (...lines: string[]) =>
    read(['BEGIN:VCALENDAR', 'BEGIN:VEVENT', ...lines, 'END:VEVENT', 'END:VCALENDAR'].join('\r\n'));

  test.each([
    ['DTSTART;TZID=Europe/Berlin:20261025T103000', '2026-10-25T09:30:00.000Z'],
    ['DTSTART;X="a:b";TZID="Europe/Berlin":20261025T1030', '2026-10-25T09:30:00.000Z'],
    ['dtstart:20260315T101500Z', '2026-03-15T10:15:00.000Z'],
    ['DTSTART;VALUE=DATE:20260315', '2026-03-15'],
    ['DTSTART:20260315T1015', '2026-03-15'],
    ['DTSTART:20260315T2515Z', '2026-03-15'],
    ['DTSTART;TZID=W. Europe Standard Time:20260401T093000', '2026-04-01T07:30:00.000Z'],
    ['DTSTART;TZID=Pacific Standard Time (Mexico):20260401T093000', '2026-04-01T16:30:00.000Z'],
    [
      'DTSTART;TZID="(UTC+01:00) Amsterdam, Berlin, Bern, Rom, Stockholm, Wien":20260401T093000',
      '2026-04-01T07:30:00.000Z',
    ],
    ['DTSTART;TZID=/example.org/2024b/America/New_York:20260401T093000', '2026-04-01T13:30:00.000Z'],
    ['DTSTART;TZID=Customized Time Zone:20260401T093000', '2026-04-01'],
    // In spring this time is skipped, in autumn it occurs twice.
    ['DTSTART;TZID=Europe/Berlin:20260329T023000', '2026-03-29'],
    ['DTSTART;TZID=Europe/Berlin:20261025T023000', '2026-10-25'],
    ['DTSTART:20260231', undefined],
  ])('%s', (line, eventAt) => {
    expect(calendar(line)).toEqual({ contentType: 'event', ...(eventAt && { eventAt }) });
  });

  test('the title and place of an event', () => {
    const event = [
      'BEGIN:VALARM',
      'SUMMARY:Alarm',
      'END:VALARM',
      'SUMMARY;LANGUAGE=de:Zahnarzt\\, Kontrolle\\nund Zahnrei',
      ' nigung',
      'LOCATION:Praxis\\; 2. Stock',
    ];
    const title = 'Zahnarzt, Kontrolle und Zahnreinigung';
    expect(calendar(...event)).toEqual({ contentType: 'event', title, location: 'Praxis; 2. Stock' });
    expect(calendar(...event, 'END:VEVENT', 'BEGIN:VEVENT')).toEqual({ contentType: 'event' });
  });
});

test('hostile texts are read quickly', () => {
  const hostile = [
    'BEGIN:VCALENDAR\nBEGIN:VEVENT\nSUMMARY;'.concat('a"b";'.repeat(24_000)),
    '\n'.repeat(120_000),
    'Rechnung\nSumme '.repeat(8000),
    `Rechnung${'\n'.repeat(119_000)}`,
    `Rechnung\nzahlen${' '.repeat(119_000)}bis`,
    `Rechnung\n${'fällig bis zum '.repeat(8000)}`,
  ];
  const start = processorTime();
  for (const text of hostile) recognizeContent(`x\n${text}x`);
  expect(processorTime() - start).toBeLessThan(2000);
});
