import { localizedText } from '../../../base/languages';

/** Why a server takes no picture that would fill its readers' memory, or that nobody could see. */
export const PICTURE_REFUSED = localizedText(
  'Ein Bild ist beschädigt oder hat mehr als 50 Millionen Pixel. Verkleinere es oder nimm es heraus.',
  'A picture is damaged or has more than 50 million pixels. Make it smaller or take it out.',
  'Une image est abîmée ou dépasse 50 millions de pixels. Réduis-la ou retire-la.',
  'إحدى الصور تالفة أو تتجاوز 50 مليون بكسل. صغّرها أو أزلها.',
  'Bir resim bozuk ya da 50 milyon pikselden büyük. Küçült ya da çıkar.',
  'Una imagen está dañada o supera los 50 millones de píxeles. Redúcela o quítala.',
);

export const TOO_MANY_TRIES = localizedText(
  'Das waren zu viele Versuche. Warte zehn Minuten.',
  'Too many attempts. Wait ten minutes.',
  'Trop de tentatives. Attends dix minutes.',
  'محاولات كثيرة جدًا. انتظر عشر دقائق.',
  'Çok fazla deneme yapıldı. On dakika bekle.',
  'Demasiados intentos. Espera diez minutos.',
);

/** For what isn't the person's fault, nor that of their connection. */
export const SERVER_FAULT = localizedText(
  'Der Server hat einen Fehler. An deiner Verbindung liegt es nicht, versuche es später noch einmal.',
  'The server has a fault. It isn’t your connection, so try again later.',
  'Le serveur a un problème. Ta connexion n’est pas en cause, réessaie plus tard.',
  'حدث خلل في الخادم. الاتصال لديك سليم، فحاول لاحقًا.',
  'Sunucuda bir sorun var. Bağlantında sorun yok, daha sonra yeniden dene.',
  'El servidor tiene un fallo. No es tu conexión, inténtalo más tarde.',
);

/** Also when the answer got lost: nobody knows then what the server has done. */
export const NO_ANSWER = localizedText(
  'Der Server antwortet gerade nicht. Prüfe die Verbindung und versuche es noch einmal.',
  'The server isn’t answering. Check your connection and try again.',
  'Le serveur ne répond pas. Vérifie ta connexion et réessaie.',
  'الخادم لا يستجيب الآن. تحقّق من الاتصال وحاول مرة أخرى.',
  'Sunucu yanıt vermiyor. Bağlantını kontrol edip yeniden dene.',
  'El servidor no responde. Comprueba la conexión e inténtalo de nuevo.',
);

export const OTHER_ACCOUNT = localizedText(
  'Inzwischen ist hier ein anderes Konto angemeldet, deshalb wurde nichts gesendet. Melde dich mit dem Konto an, unter dem du begonnen hast.',
  'Another account has since signed in here, so nothing was sent. Sign in with the account you began with.',
  'Entre-temps, un autre compte s’est connecté ici, donc rien n’a été envoyé. Connecte-toi avec le compte avec lequel tu as commencé.',
  'سُجّل الدخول هنا بحساب آخر في هذه الأثناء، لذلك لم يُرسل شيء. سجّل الدخول بالحساب الذي بدأت به.',
  'Bu arada burada başka bir hesapla giriş yapıldı, bu yüzden hiçbir şey gönderilmedi. Başladığın hesapla giriş yap.',
  'Mientras tanto se ha iniciado aquí otra cuenta, así que no se ha enviado nada. Inicia sesión con la cuenta con la que empezaste.',
);
