import { installAndroid } from './stand-in';

installAndroid();
