import { ACCOUNT_NOTE, YOUR_ELEMENT_LABEL } from '../../content/texts/sharing/account-labels';
import { OwnElementTile, signInLink } from '../../online';
import { isPackagedApp, webHostUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { hasNativeBridge } from '../../shell/native/bridge';

/** The elements home: a landscape with a link to the person's public element. */
export function ElementsHome({ preview }: { preview: boolean }) {
  const { locale, p } = useLocale();
  return (
    <OwnElementTile
      label={p(YOUR_ELEMENT_LABEL)}
      note={p(ACCOUNT_NOTE)}
      href={webHostUrl(signInLink('/plexa/app?map=home', locale, 'back'))}
      preview={preview || isPackagedApp()}
      separateTab={isPackagedApp() && !hasNativeBridge()}
    />
  );
}
