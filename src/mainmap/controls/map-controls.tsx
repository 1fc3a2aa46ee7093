import './controls.css';
import { DesignPickBar } from './design-pick-bar';
import { FrameNameForm } from './frame-name-form';
import { LineShade } from './line-shade';
import { OrderDestinations } from './order-destinations';
import { OrderPager } from './order-pager';
import { PlaceBar } from './place-bar';
import { PlaneSwitch } from './plane-switch';
import { CollectButton, ProjectView, PublicCatalogue } from './public-elements';
import { ReminderDialog } from './reminder-dialog';
import { SelectionBar } from './selection-bar';

/** Everything around the map with which one works on it. */
export function MapControls() {
  return (
    <>
      <PublicCatalogue />
      <ProjectView />
      <CollectButton />
      <PlaceBar />
      <PlaneSwitch />
      <OrderPager />
      <SelectionBar />
      <LineShade />
      <FrameNameForm />
      <DesignPickBar />
      <OrderDestinations />
      <ReminderDialog />
    </>
  );
}
