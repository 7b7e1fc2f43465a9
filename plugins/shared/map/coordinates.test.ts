import { expect, test } from 'vitest'
import { bd09togcj02, gcj02tobd09, gcj02towgs84, wgs84togcj02 } from './coordinates'

test.each([
  ['WGS-84 to GCJ-02', wgs84togcj02, [116.4102445, 39.9164043]],
  ['GCJ-02 to WGS-84', gcj02towgs84, [116.3977555, 39.9135957]],
  ['GCJ-02 to BD-09', gcj02tobd09, [116.4103695, 39.921337]],
  ['BD-09 to GCJ-02', bd09togcj02, [116.3976273, 39.9086567]],
])('%s in Beijing', (_name, convert, [lng, lat]) => {
  expect(convert(116.404, 39.915)).toEqual([expect.closeTo(lng!, 6), expect.closeTo(lat!, 6)])
})

test('abroad the national datum is the GPS one', () => {
  expect(wgs84togcj02(2.35, 48.85)).toEqual([2.35, 48.85])
})
