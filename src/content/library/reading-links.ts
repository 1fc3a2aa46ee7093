import { localizedText } from '../../base/languages';

/** Pages of the maker's site to read on. */
export const FOUNDATIONS_LINK = {
  title: localizedText('RUV verstehen', 'Understand RUV', 'Comprendre RUV', 'فهم RUV', 'RUV’yi anla', 'Comprender RUV'),
  path: '/entdecken/grundlagen',
};

export const BIB_LINK = {
  title: localizedText('In Zov lesen', 'Read in Zov', 'Lire dans Zov', 'اقرأ في Zov', 'Zov’de oku', 'Leer en Zov'),
  path: '/bib',
};

export const MAGAZINE_LINK = {
  title: localizedText('Sittra lesen', 'Read Sittra', 'Lire Sittra', 'اقرأ Sittra', 'Sittra’yi oku', 'Leer Sittra'),
  path: '/sittra',
};
