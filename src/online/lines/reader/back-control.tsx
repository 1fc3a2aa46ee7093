/*
 * Renders the way out of a reader: a plain button without an address, otherwise a real link that
 * still calls `onBack` for a plain click.
 */
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { isPlainClick } from './reader-actions';

interface BackControlProps {
  /** Where a page of its own leads back to. */
  href?: string;
  onBack(): void;
}

export function BackControl({ href, onBack }: BackControlProps) {
  const { t } = useLocale();
  const label = (
    <>
      <Icon name="return" />
      {t('back')}
    </>
  );
  if (!href) {
    return (
      <button type="button" className="k-button" onClick={onBack}>
        {label}
      </button>
    );
  }
  return (
    <a
      className="k-button"
      href={href}
      onClick={(event) => {
        // Other clicks keep the behaviour of a link, such as opening `href` in a new tab.
        if (!isPlainClick(event)) return;
        event.preventDefault();
        onBack();
      }}
    >
      {label}
    </a>
  );
}
