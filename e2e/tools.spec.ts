import { expect, test } from '@playwright/test';
import { start } from './setup.ts';
