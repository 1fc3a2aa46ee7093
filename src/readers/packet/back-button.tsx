import { Icon } from '../../ui/icons/icon';

/** Back is called so in every language here; the words beside the arrow say where it leads. */
export function BackButton({ label, onClick }: { label?: string; onClick(): void }) {
  return (
    <button type="button" className="k-button back" aria-label="Back" onClick={onClick}>
      <Icon name="return" />
      {label && <bdi>{label}</bdi>}
    </button>
  );
}
