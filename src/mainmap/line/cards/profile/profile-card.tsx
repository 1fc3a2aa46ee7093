import { listProfileItems } from '../../../../model/map/profile-items';
import { useLocale } from '../../../../shell/language/locale';
import { Icon } from '../../../../ui/icons/icon';
import { openPanelAboveLine } from '../../../operations/places/panels';
import { say } from '../../../operations/say';
import { addFiles } from '../../../operations/tiles/add-node';
import { useMap, useMapState } from '../../../state/map-context';
import { PROFILE_LABELS } from './profile-labels';

const FILES = [
  ['image', PROFILE_LABELS.image],
  ['video', PROFILE_LABELS.video],
  ['file', PROFILE_LABELS.pdf],
] as const;

/** Where one fills the profile and passes it on. */
export function ProfileCard() {
  const map = useMap();
  const { p } = useLocale();
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const share = () =>
    map
      .host()
      .onShareProfile()
      .then(
        () => say(PROFILE_LABELS.opened),
        (error: Error) => error.name === 'AbortError' || say(PROFILE_LABELS.error),
      );
  return (
    <div className="k-card" data-vx-control>
      <p className="k-small">{p(PROFILE_LABELS.kicker)}</p>
      <h2 className="k-h4" dir="auto">
        {root.mainmap?.profileName || p(PROFILE_LABELS.name)}
      </h2>
      <p>{p(PROFILE_LABELS.body)}</p>
      <div className="vx-mm-actions">
        <button type="button" className="k-button main" onClick={() => openPanelAboveLine(map, 'profile')}>
          {p(PROFILE_LABELS.choose)}
        </button>
        {FILES.map(([kind, label]) => (
          <button key={kind} type="button" className="k-button quiet" onClick={() => addFiles(map, kind, 'profile')}>
            <Icon name="plus" />
            {p(label)}
          </button>
        ))}
        <button
          type="button"
          className="k-button quiet"
          disabled={listProfileItems(root).length === 0}
          onClick={() => void share()}
        >
          {p(PROFILE_LABELS.share)}
        </button>
      </div>
      <p className="k-small">{p(PROFILE_LABELS.private)}</p>
    </div>
  );
}
