import { Cards } from './cards';
import { Designs } from './designs';
import './elements.css';
import { Faces } from '../faces';
import { MapWidgets } from '../map-widgets';
import { Calmly, SampleStudioProvider } from '../samples/sample-studio';
import { Machines } from './machines';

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
