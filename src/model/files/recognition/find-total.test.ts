import { expect, test } from 'vitest';
import { findTotal } from './find-total';

function totalIn(text: string) {
  const [amount] = findTotal(text.split('\n'));
  return amount && `${amount.value} ${amount.unit}`;
}

test.each([
  'Rechnungsbetrag 119,00 €',
  'Ihr Rechnungsbetrag: 119,00 Euro',
  'Rechnungsbetrag (EUR) 119,00',
  'Gesamtbetrag brutto € 119,00',
  'Gesamtbetrag inkl. 19 % MwSt. 119,00 €',
  'Gesamtbetrag ........ 119,- €',
  '= Gesamt 119,00 EUR',
  'Summe EUR 119,00',
  'Endbetrag 119,00€',
  'Betrag fällig 119,00 €',
  'Zu zahlender Betrag: 119,00 €',
  'Zu zahlen bis 15.01.2027: 119,00 €',
  'Total due 15/01/2027 € 119.00',
  'Gesamtbetrag Rechnung 4711 € 119,00',
  'Zahlbetrag\n119,00 €\nFällig am\n15.01.2027',
  '119,00 €\nRechnungsbetrag\nIBAN DE12 3456 7890 1234 5678 90',
  'Kundennummer 123456 Rechnungsbetrag 119,00 € IBAN DE12 3456 7890 1234 5678 90',
  'Bitte überweisen Sie den Betrag von 119,00 € bis zum 15.01.2027.',
  'Bezeichnung Betrag in EUR\nBremsen 24,00\nArbeit 95,00\nRechnungsbetrag 119,00',
  'Netto 100,00 € MwSt. 19,00 € Brutto 119,00 €',
  'Summe netto\nzzgl. 19 % MwSt.\nRechnungsbetrag\n100,00 €\n19,00 €\n119,00 €',
  'Summe Lohn 20,00 €\nSumme Material 80,00 €\nMwSt. 19,00 €\nGesamtbetrag 119,00 €\nSkonto 2 %: Zahlbetrag 116,62 €',
  'Gesamtbetrag 1.119,00 €\nabzüglich gezahlter Abschläge 1.000,00 €\nNachzahlung 119,00 €\nNeuer Abschlag 95,00 €',
  'Summe 119,00 €\nIhr Bonus-Guthaben 3,40 €',
  'Gesamtsumme 119,00 €\nBereits bezahlt 119,00 €\nOffener Betrag 0,00 €',
])('what has to be paid is found: %j', (text) => {
  expect(totalIn(text)).toBe('119 EUR');
});

test.each(['1\u2009234,56\u2009€', '1\u202f234,56 EUR', '€ 1.234,56', 'EUR 1,234.56'])('%j is a sum', (sum) => {
  expect(totalIn(`Gesamtbetrag ${sum}`)).toBe('1234.56 EUR');
});

test.each([
  'Gesamtbetrag 119,00',
  'Gesamtbetrag -119,00 €',
  'Gesamtbetrag siehe Seite 2\nZwischensumme 100,00 €',
  'Summe netto 100,00 €\nMwSt. 19,00 €',
  'Summe Lohn 20,00 €\nSumme Material 80,00 €',
  'Gesamtbetrag 992,00 €\nabzüglich gezahlter Abschläge 1.020,00 €\nGuthaben 28,00 €',
  'Rechnungsbetrag 992,00 €\nabzüglich Abschlagszahlungen -1.020,00 €\nAuszahlungsbetrag -28,00 €',
  'Gesamtbetrag 992,00 €\nabzgl. Ihrer Zahlungen 900,00 €\nForderung 92,00 €',
  'Kontoauszug 5/2026\nRechnung 4711\nBetrag -84,00 €\nGehalt\nBetrag 2.500,00 €',
  'Gesamt € 2025 € 2026\nWasser 100,00 110,00',
  'Rechnungsbetrag 119,00 €\nMahngebühr 5,00 €\nGesamtbetrag 124,00 €',
  'Offener Betrag aus Vormonat 20,00 €',
  'Zu zahlen in 12 Raten zu 10,00 €',
  'Bezeichnung Menge Gesamt\nBremsen 2 24,00 €\nArbeit 1 95,00 €',
  'Bremsen\n24,00 €\nArbeit\n95,00 €\nSumme\nsiehe Seite 2',
  'Kundennummer\nGesamtbetrag\n119,00 €\n100,00 €',
  'Total 100,00 €\nTotal con impuestos 121,00 €',
])('no sum is better than a wrong one: %j', (text) => {
  expect(totalIn(text)).toBeUndefined();
});
