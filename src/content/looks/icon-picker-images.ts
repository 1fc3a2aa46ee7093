import architecture from '/plexa/assets/icon-picker/ruv-architektur.webp?inline';
import book from '/plexa/assets/icon-picker/ruv-buch.webp?inline';
import energy from '/plexa/assets/icon-picker/ruv-energie.webp?inline';
import craft from '/plexa/assets/icon-picker/ruv-handwerk.webp?inline';
import idea from '/plexa/assets/icon-picker/ruv-idee.webp?inline';
import creative from '/plexa/assets/icon-picker/ruv-kreativ.webp?inline';
import art from '/plexa/assets/icon-picker/ruv-kunst.webp?inline';
import science from '/plexa/assets/icon-picker/ruv-mikroskop.webp?inline';
import mobility from '/plexa/assets/icon-picker/ruv-mobilitaet.webp?inline';
import nature from '/plexa/assets/icon-picker/ruv-natur.webp?inline';

/** Pictures to choose as an icon, as data URLs that a project can hold. Some 50 kB: import it only in lazy screens. */
export const ICON_PICKER_IMAGES = {
  'ruv-architektur': architecture,
  'ruv-buch': book,
  'ruv-energie': energy,
  'ruv-handwerk': craft,
  'ruv-idee': idea,
  'ruv-kreativ': creative,
  'ruv-kunst': art,
  'ruv-mikroskop': science,
  'ruv-mobilitaet': mobility,
  'ruv-natur': nature,
};
