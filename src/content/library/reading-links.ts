import { localizedText } from '../../base/languages';

/** Further reading on the maker's site. */
export const FOUNDATIONS_LINK = {
  title: localizedText('RUV verstehen', 'Understand RUV', 'Comprendre RUV', 'فهم RUV', 'RUV’u anla', 'Comprender RUV'),
  path: '/entdecken/grundlagen',
};

export const BIB_LINK = {
  title: localizedText('In Zov lesen', 'Read in Zov', 'Lire dans Zov', 'اقرأ في Zov', 'Zov’da oku', 'Leer en Zov'),
  path: '/bib',
};

export const MAGAZINE_LINK = {
  title: localizedText('Sittra lesen', 'Read Sittra', 'Lire Sittra', 'اقرأ Sittra', 'Sittra’yı oku', 'Leer Sittra'),
  path: '/sittra',
};
