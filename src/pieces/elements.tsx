import { Cards } from './cards';
import { Designs } from './designs';
import './elements.css';
import { Faces } from './faces';
import { Machines } from './machines';
import { MapWidgets } from './map-widgets';
import { Calmly, SampleStudioProvider } from './samples/sample-studio';

/** All components that show or change an element, with one sample project. */
export function Elements() {
  return (
    <SampleStudioProvider>
      <Calmly>
        <Cards />
        <Machines />
        <MapWidgets />
      </Calmly>
      <Designs />
      <Faces />
    </SampleStudioProvider>
  );
}
