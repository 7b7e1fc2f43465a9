import '../../public/settings.js'
import { beforeEach } from 'vitest'

beforeEach(() => localStorage.clear())
