import { localizedText } from '../../base/languages';

/** Why a server takes no picture that would fill its readers' memory, or that nobody could see. */
export const PICTURE_REFUSED = localizedText(
  'Ein Bild ist beschädigt oder hat mehr als 50 Millionen Bildpunkte. Verkleinere es oder nimm es heraus.',
  'A picture is damaged or has more than 50 million pixels. Make it smaller or take it out.',
  'Une image est abîmée ou dépasse 50 millions de pixels. Réduis-la ou retire-la.',
  'إحدى الصور تالفة أو تتجاوز 50 مليون بكسل. صغّرها أو أزلها.',
  'Bir resim bozuk ya da 50 milyon pikselden büyük. Küçült ya da çıkar.',
  'Una imagen está dañada o supera los 50 millones de píxeles. Redúcela o quítala.',
);
