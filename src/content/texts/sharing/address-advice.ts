import { localizedText } from '../../../base/languages';

/** What helps when a form doesn't accept a web address. */
export const ADDRESS_ADVICE = localizedText(
  'Die Adresse muss mit http:// oder https:// beginnen.',
  'The address must begin with http:// or https://.',
  'L’adresse doit commencer par http:// ou https://.',
  'يجب أن يبدأ العنوان بـ http://‎ أو https://‎.',
  'Adres http:// ya da https:// ile başlamalı.',
  'La dirección debe empezar por http:// o https://.',
);
