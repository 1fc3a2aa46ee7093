/**
 * The words at the beginning of lines of invoices, receipts and product sheets, in lower case and in all languages of
 * such documents.
 */
export const DOCUMENT_KEYWORDS = {
  invoice: ['rechnung', 'invoice', 'facture', 'فاتورة', 'fatura', 'factura'],
  receipt: ['kassenbon', 'quittung', 'receipt', 'reçu', 'makbuz', 'recibo', 'إيصال'],
  product: ['produkt', 'product', 'produit', 'ürün', 'producto'],
  price: ['preis', 'price', 'prix', 'fiyat', 'precio'],
  total: [
    'gesamtbetrag',
    'rechnungsbetrag',
    'endbetrag',
    'gesamtsumme',
    'summe',
    'total',
    'total due',
    'total amount',
    'amount due',
    'total ttc',
    'montant total',
    'toplam',
    'importe total',
    'المجموع',
    'الإجمالي',
  ],
  /** After "total": the line has the amount without tax, or the tax alone, and not what has to be paid. */
  partial: [
    'netto',
    'mwst',
    'mehrwertsteuer',
    'ust',
    'umsatzsteuer',
    'excl',
    'vat',
    'tax',
    'taxes',
    'ht',
    'hors taxes',
    'tva',
    'kdv',
    'sin iva',
    'iva',
  ],
  due: [
    'fällig',
    'fälligkeit',
    'fällig am',
    'fälligkeit am',
    'zahlbar bis',
    'due',
    'due date',
    'payable by',
    "date d'échéance",
    'échéance',
    'son ödeme',
    'son ödeme tarihi',
    'vencimiento',
    'تاريخ الاستحقاق',
  ],
  issued: ['rechnungsdatum', 'invoice date', 'date de facture', 'fatura tarihi', 'fecha de factura'],
} as const satisfies Readonly<Record<string, readonly string[]>>;

export type DocumentKeyword = keyof typeof DOCUMENT_KEYWORDS;
