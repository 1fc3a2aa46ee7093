import type { ComponentProps } from 'react';
import { MainMap } from '../../mainmap';
import { mapActions } from './map-actions';
import { useStudio } from './studio-context';
import type { ScreenProps } from './use-tiles-props';

// Its tutorial teaches on a map, so both load together.
export { OnboardingTutorial } from '../../mainmap';

type MapViewProps = ScreenProps & Pick<ComponentProps<typeof MainMap>, 'onInteraction'>;

/** The main map of the open board, with all that can be done on it. */
export function MapView(props: MapViewProps) {
  return <MainMap {...props} {...mapActions(useStudio().studio)} />;
}
