import { Icon } from '../../ui/icons/icon';

/** A back button. Its name begins alike in every language; the text beside the arrow says where it leads. */
export function BackButton({ label, onClick }: { label?: string; onClick(): void }) {
  return (
    <button
      type="button"
      className="k-button back"
      lang="en"
      aria-label={label ? `Back · ${label}` : 'Back'}
      onClick={onClick}
    >
      <Icon name="return" />
      {label && <bdi>{label}</bdi>}
    </button>
  );
}
